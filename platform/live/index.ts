import './goods';
import './room';
import './sessions';
