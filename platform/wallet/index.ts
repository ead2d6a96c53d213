import { getBalanceDetail } from '@/features/wallet/api';
import { answer } from '../answer';
import { amountIn, balance } from '../money';

answer(getBalanceDetail, (_, { world, session }) => ({ balance: amountIn(world, balance(session.userId)) }));
