import './goods';
import './home';
import './lists';
