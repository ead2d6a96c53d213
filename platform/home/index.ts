import './shop';
import './page';
