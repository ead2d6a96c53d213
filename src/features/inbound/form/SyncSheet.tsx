import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { InboundIdentService, noIdent, useIdentOffers } from '../shared/InboundIdentService';
import type { IdentChoice, StorageData } from '../types';

interface SyncSheetProps {
  visible: boolean;
  goods: StorageData;
  onConfirm: (choice: IdentChoice) => unknown;
  onClose: () => void;
}

/** The last look before a goods item goes to the trade market: its price there, and the authentication given with it. */
export const SyncSheet = ({ visible, onClose, ...content }: SyncSheetProps) => (
  <CustomModal visible={visible} title="同步至贸易售卖" onRequestClose={onClose}>
    <Content key={[content.goods.category_id, content.goods.brand?.id].join()} {...content} />
  </CustomModal>
);

function Content({ goods, onConfirm }: Pick<SyncSheetProps, 'goods' | 'onConfirm'>) {
  const [choice, setChoice] = useState(noIdent);
  const offers = useIdentOffers({
    category_id: goods.category_id ?? 0,
    brand_id: goods.brand?.id,
    erp_brand_id: goods.erp_brand?.id,
  });
  const confirm = () => {
    const fee = offers.data?.find(({ key }) => choice[key] === 1)?.fee ?? 0;
    const isCovered = (yuanToFen(goods.peer_price) ?? 0) > fee;
    return isCovered ? onConfirm(choice) : ToastBox.show('售价需大于鉴定费，请重新设置');
  };
  return (
    <View style={styles.content}>
      <FactRow label="贸易展示的同行价" value={<Price yuan={goods.peer_price} />} />
      <InboundIdentService offers={offers} value={choice} onChange={setChoice} />
      <MainButton title="确认入库并同步" onPress={confirm} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(28), paddingVertical: scaleSizeW(24), paddingHorizontal: scaleSizeW(32) },
});
