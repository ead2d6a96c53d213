import './afterSales';
import './orders';
import './selling';
