import { type ComponentRef, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { bidSize, inCm, officialBrandId } from '@/features/itemForm/shared/rules';
import { Chip } from '@/ui/form/Chip';
import { SubmitBar } from '@/ui/form/orderParts';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { getHermesSizeList } from '../api';

const rowHeight = scaleSizeW(114);

/** All official sizes; the confirmed one goes back to the form. */
export default function AllSizeView({ route }: ScreenProps<'AllSizeView'>) {
  const { chooseSize, callBack, isBid, brand_id = officialBrandId } = route.params ?? {};
  const [selected, setSelected] = useState(chooseSize);
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const handBack = useHandBack(typeof callBack === 'function' ? callBack : undefined);
  const sizes = useRecord({
    ask: () => getHermesSizeList(isBid ? { is_all: 1, brand_id } : {}),
    read: (rows) => (isBid ? rows.map((size) => bidSize(size, brand_id)) : rows),
  });
  const start = sizes.data?.findIndex(({ name_en }) => name_en === chooseSize?.name_en) ?? 0;

  return (
    <PageFrame title="全部尺寸">
      <View style={layout.fill}>
        <RecordView record={sizes}>
          {(rows) => (
            <ScrollView
              ref={list}
              contentContainerStyle={styles.list}
              onContentSizeChange={() => list.current?.scrollTo({ y: Math.max(0, start) * rowHeight, animated: false })}
            >
              {rows.map((size, at) => (
                <Chip
                  key={at}
                  role="radio"
                  text={isBid ? size.name_en : inCm(size.name_en)}
                  isChosen={size.name_en === selected?.name_en}
                  style={styles.row}
                  onPress={() => setSelected(size)}
                />
              ))}
            </ScrollView>
          )}
        </RecordView>
      </View>
      <SubmitBar title="确认" onPress={() => handBack(selected)} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, padding: scaleSizeW(20), gap: scaleSizeW(24), backgroundColor: colors.card },
  row: { alignSelf: 'stretch', height: scaleSizeW(90) },
});
