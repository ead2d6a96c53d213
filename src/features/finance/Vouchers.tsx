import { commaList } from '@/core/format/text';
import { ProofPhotos } from '@/erp/common/pictures/ProofPhotos';

/** The pictures that prove a payment; a tap enlarges one, unless they stand on a card that is a button itself. */
export const Vouchers = ({ joined, isStill }: { joined?: string; isStill?: boolean }) => (
  <ProofPhotos label="凭证" urls={commaList(joined)} isStill={isStill} />
);
