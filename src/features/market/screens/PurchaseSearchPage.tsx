/*
 * Takes search words and passes them to the results screen through `checkTrust`, together with the
 * filter, shop type and callback that it was opened with. It searches nothing itself. A hint about
 * using several words appears on the first visit, which is remembered in storage.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { LogUtil, StorageUtil } from '@/core/storage';
import { Icon } from '@/ui/Icon';
import { CommonStyles, card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { SearchHeader } from '../search/SearchHeader';
import { SearchPrompt } from '../search/SearchPrompt';
import { useTrust } from '../search/useTrust';
import { PurchaseSearchField } from '../shared/PurchaseSearchField';

/** Takes the words to search the market for. */
export default function PurchaseSearchPage({ route }: ScreenProps<'PurchaseSearchPage'>) {
  const { filterObj, shop_type, callBack } = route.params ?? {};
  const { checkTrust } = useTrust({ forTraders: true });
  const [text, setText] = useState(filterObj?.searchKey ?? '');
  const [isFirst, setIsFirst] = useState(false);

  useEffect(() => {
    // The stored value is true once the hint has been shown, the reverse of what its key suggests.
    // It is saved as soon as the hint appears; the state keeps the hint up for the rest of this
    // visit. If saving fails, that is logged and the hint comes again next time.
    StorageUtil.get('isFirstSearch').then((wasShown) => {
      if (wasShown) return;
      setIsFirst(true);
      StorageUtil.save('isFirstSearch', true).catch(LogUtil.e);
    });
  }, []);

  // `searchKey` comes after the spread, so the new words replace the former ones while the other
  // filters stay.
  const search = (searchKey: string) =>
    checkTrust('PurchaseSearchGoodsList', { filterObj: { ...filterObj, searchKey }, shop_type, callBack });

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <SearchHeader>
        <PurchaseSearchField autoFocus value={text} onChangeText={setText} onTapSearch={search} />
      </SearchHeader>
      {isFirst && (
        <View style={styles.hint}>
          <Icon name="sparkles" size={32} color={colors.accent} />
          <Text style={styles.hintText}>多个关键词用空格隔开，如“链条包 黑色”</Text>
        </View>
      )}
      <SearchPrompt />
    </View>
  );
}

const styles = StyleSheet.create({
  hint: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    backgroundColor: colors.accentSoft,
  },
  hintText: { ...textStyles.caption, flex: 1, color: colors.accent },
});
