import './byPhotos';
import './materials';
import './physical';
import './samples';
