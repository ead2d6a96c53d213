import './filters';
import './goods';
import './print';
