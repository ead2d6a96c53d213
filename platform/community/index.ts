import './comments';
import './people';
import './posts';
