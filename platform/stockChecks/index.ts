import './alerts';
import './checks';
