import './catalogue';
import './home';
import './orders';
