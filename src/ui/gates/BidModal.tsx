import { frontPage, openPage } from '@/core/navigation/navigation';
import { dispatch, useStore } from '@/store/store';
import { ConfirmMask } from '../dialog/ConfirmMask';

const forget = () => dispatch({ type: 'UnReadBidMessage', bidMessage: [] });

/** Tells of new offers for the user's goods, above every screen. */
export function BidModal() {
  const count = useStore((state) => state.bidMessage.length);
  return (
    <ConfirmMask
      visible={count > 0}
      title={`您收到了 ${count} 条新的出价`}
      cancelText="稍后再看"
      confirmText="去查看"
      handleClose={forget}
      handleConfirm={() => {
        forget();
        openPage(frontPage(), 'MyBid', { type: 2 });
      }}
    />
  );
}
