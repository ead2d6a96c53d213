import './members';
import './roles';
