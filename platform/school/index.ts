import './content';
import './home';
import './library';
import './standing';
import './study';
