/*
 * Provides two dialogs for a goods item: one to copy or call the shop's number, the other to list
 * the orders in which the item was sold. Both are controlled from outside through visible and
 * onClose, and each closes itself before it leads elsewhere. The order list sits in an inner
 * component, so that its request belongs to an open dialog.
 */
import { Linking, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { saasOrderList } from '@/features/liteSales/api';
import { placeText } from '@/features/market/shared/goods';
import type { GoodsShop } from '@/features/market/types';
import { Dialog } from '@/ui/dialog/Dialog';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { routeOf } from '../shared/routeOf';

interface Shown {
  visible: boolean;
  onClose: () => void;
}

/** The shop's phone number, to copy or to call. */
export function ContactDialog({ visible, shop, onClose }: Shown & { shop?: GoodsShop | null }) {
  const phone = shop?.phone;
  // Without a number the confirm button does nothing and the dialog stays open; its hint colour
  // shows that beforehand.
  const call = () => {
    if (!phone) return;
    onClose();
    Linking.openURL(`tel://${phone.replace(/[^\d+]/g, '')}`).catch(() => undefined);
  };
  return (
    <Dialog
      visible={visible}
      title={placeText(shop?.province, shop?.city) || '-'}
      cancelText="取消"
      confirmText="拨打电话"
      confirmStyle={{ color: phone ? colors.accent : colors.hint }}
      onCancel={onClose}
      onConfirm={call}
    >
      <View style={styles.body}>
        <Text style={textStyles.label}>联系电话为</Text>
        {phone ? (
          <View style={styles.line}>
            <Text style={styles.phone}>{phone}</Text>
            <TextLink text="复制" onPress={() => copyText(phone, '商家手机号已复制到剪贴板')} />
          </View>
        ) : (
          <Text style={styles.missing}>商家未完善联系电话</Text>
        )}
      </View>
    </Dialog>
  );
}

/** The sales of a goods item; each number opens its order. */
export const AssociatedOrders = ({ visible, ...props }: Shown & { stock_code: string }) => (
  <Dialog visible={visible} title="商品关联订单" cancelText="关闭" onCancel={props.onClose}>
    {visible && <Orders {...props} />}
  </Dialog>
);

/**
 * Mounted only while the dialog is visible, so a goods page doesn't ask for orders until someone
 * opens the dialog, and every opening starts with a new component.
 */
function Orders({ stock_code, onClose }: { stock_code: string; onClose: () => void }) {
  const page = usePage();
  const orders = useRecord({
    // The sales are found through the list's general search with the stock code as text, and one
    // page of five is requested; no further pages are loaded here.
    ask: () => saasOrderList({ search: stock_code, per_page: 5 }),
    // Takes the rows out of the page reply, so the view below receives a plain array and can test
    // its length for the empty message.
    read: ({ data }) => data,
    blank: [],
  });
  return (
    <RecordView isSmall record={orders}>
      {(rows) => (
        <View style={styles.body}>
          {rows.length === 0 && <Text style={textStyles.label}>暂无关联订单</Text>}
          {rows.map((record) => (
            <View key={record.id}>
              <Text style={textStyles.caption}>{record.sales_time}</Text>
              <View style={styles.line}>
                <Text style={textStyles.label}>已售出订单:</Text>
                <TextLink
                  text={record.order_num ?? ''}
                  onPress={() => {
                    // Closes first, so the dialog isn't still open when the user comes back from
                    // the order. The target comes from routeOf, as in the sale list, so a sale
                    // opens the same page from both places.
                    onClose();
                    skipPage(page, ...routeOf(record));
                  }}
                />
              </View>
            </View>
          ))}
        </View>
      )}
    </RecordView>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: scaleSizeW(20) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  phone: { ...textStyles.title, fontSize: scaleSizeW(44) },
  missing: { ...textStyles.value, color: colors.warning },
});
