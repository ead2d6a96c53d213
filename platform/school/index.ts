import './content';
import './home';
import './library';
import './study';
