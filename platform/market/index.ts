import './goods';
import './lists';
