import { getBasicUserV2 } from '@/features/verification/api';
import { answer } from '../answer';
import { userOf } from '../standing';
import { identityOf } from './records';

answer(getBasicUserV2, (_, { world, session }) => {
  const { certifications, phone } = userOf(world, session.userId);
  return { ...certifications, phone, ...(certifications.is_real_people ? identityOf(world, session.userId) : {}) };
});
