import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { erpBrandAllList } from '@/erp/common/api';
import { useSearchedRows } from '@/erp/common/catalogue/useSearchedRows';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { PlusButton } from '@/erp/common/pick/AddButton';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { deleteCustomShopBrand } from '../api';
import { AddCustomBrandModal } from '../brands/AddCustomBrandModal';
import { OwnBrandMark } from '../brands/OwnBrandMark';

/** The brands that the shop has added itself: adds more, and deletes those it no longer needs. */
export default function ErpCustomBrandManage() {
  const { rows, search } = useSearchedRows((keyword) => erpBrandAllList({ search: keyword }));
  const [isAdding, setIsAdding] = useState(false);

  const send = useSendOnce();
  const remove = (id: number) =>
    send({
      call: () => deleteCustomShopBrand({ id, loading: true }),
      isHarmless: true,
      successToast: '删除成功',
      onDone: () => rows.change((brands) => brands.filter((brand) => brand.erp_brand_id !== id)),
    });
  const askRemove = (id: number, name: string) =>
    askUser({ title: '提示', content: `确认删除品牌“${name}”？`, handleConfirm: () => remove(id) });

  return (
    <PageFrame title="品牌管理" rightView={<PlusButton title="添加品牌" onPress={() => setIsAdding(true)} />}>
      <SearchView5 {...search} />
      <RecordView record={rows}>
        {(brands) => (
          <FlatList
            data={brands.flatMap(({ erp_brand_id: id, name }) => (id ? { id, name } : []))}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            ListEmptyComponent={EmptyUi}
            renderItem={({ item: { id, name } }) => (
              <View style={styles.row}>
                <OwnBrandMark name={name} />
                <Text numberOfLines={1} style={styles.name}>
                  {name}
                </Text>
                <Touch label={`删除${name}`} style={styles.remove} onPress={() => askRemove(id, name)}>
                  <Icon name="trash" size={30} color={colors.caption} />
                  <Text style={textStyles.caption}>删除</Text>
                </Touch>
              </View>
            )}
          />
        )}
      </RecordView>
      <AddCustomBrandModal visible={isAdding} onCancel={() => setIsAdding(false)} onConfirm={() => rows.reload()} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(48) },
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(16) },
  name: { ...textStyles.value, flex: 1 },
  remove: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
});
