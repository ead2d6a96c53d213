export { CheckMark } from '@/ui/CheckMark';
