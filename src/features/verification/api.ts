import type { Certifications } from '@/core/account/session';
import { get } from '@/core/request/endpoint';

export interface IdentifyBasicUser extends Certifications {
  real_name?: string;
  id_card?: string;
  phone?: string;
}
export const getBasicUserV2 = get<object, IdentifyBasicUser>('api/v2/users/basic');
