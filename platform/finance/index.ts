import './purchases';
import './refunds';
import './settlement';
