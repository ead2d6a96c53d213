import { erpShopInfo } from '@/features/shopSettings/api';
import { answer } from '../answer';
import { settingsOf } from './records';

answer(erpShopInfo, (_, call) => settingsOf(call));
