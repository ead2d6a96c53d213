import './classes';
import './notes';
import './orders';
import './study';
