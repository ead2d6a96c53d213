import './houses';
import './moves';
import './positions';
import './temporary';
import './transit';
