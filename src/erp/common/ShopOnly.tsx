import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { askShopId } from '@/core/account/session';
import { replacePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';

interface ShopOnlyProps {
  title: string;
  /** For a screen without such a title, which would flash otherwise: stands there until the shop is known. */
  waiting?: ReactNode;
  children: ReactNode;
}

/** A screen that is about the own shop. Who has none yet is led to the first goods in its place, which bring one. */
export function ShopOnly({ title, waiting, children }: ShopOnlyProps) {
  const page = usePage();
  const shop = useRecord({ ask: askShopId });
  if (shop.hasLoaded) return children;
  if (shop.loading && waiting) return waiting;

  const noShop = (
    <View>
      <EmptyUi3 url="store" msg={'您还没有店铺\n请先入库第一件商品'} />
      <MainButton title="商品入库" style={styles.button} onPress={() => replacePage(page, 'PutInGoods')} />
    </View>
  );
  return (
    <PageFrame title={title}>
      <RecordView record={shop} empty={noShop}>
        {null}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', width: scaleSizeW(360), marginTop: scaleSizeW(40) },
});
