import type { ExhibitionPartner, PartnerRow } from '../types';

/** A saved attendee as the exhibition's screens hand it on. */
export const partnerRow = (
  { id, name, photo, phone, province, city, area }: Omit<ExhibitionPartner, 'id_card' | 'wx_num'>,
  choosed = true,
): PartnerRow => ({ id, name, avatar: photo, phone, address: [province, city, area].join(''), choosed });
