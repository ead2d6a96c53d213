import './goods';
import './orders';
import './room';
import './sessions';
