import './consignors';
import './desk';
import './payees';
import './shop';
import './transfers';
