import './analysis';
import './figures';
import './functions';
