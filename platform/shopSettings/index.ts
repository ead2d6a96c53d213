import './profile';
import './reviews';
import './settings';
