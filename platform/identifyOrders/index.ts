import './materials';
