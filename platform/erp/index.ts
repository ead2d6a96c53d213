import './customers';
import './filters';
import './goods';
import './print';
