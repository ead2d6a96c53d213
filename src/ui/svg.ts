export { Circle, Defs, LinearGradient, Stop, Svg } from 'react-native-svg';
