import './orders';
import './reports';
