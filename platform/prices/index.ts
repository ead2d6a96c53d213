import './catalogue';
import './detail';
import './own';
import './ranks';
import './search';
