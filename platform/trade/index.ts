import './buying';
import './orders';
import './shipping';
