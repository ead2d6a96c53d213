import './catalogue';
import './goods';
import './shop';
