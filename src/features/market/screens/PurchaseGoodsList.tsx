/*
 * Puts a row of three tiles above the shared market list and adds a button for publishing goods.
 * Tiles don't navigate by themselves: a tap passes the tile's route to `checkTrust`. The
 * publishing hook gives both the button's action and an overlay, and the two have to be used
 * together.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { MarketBody } from '../browse/MarketBody';
import { useTrust } from '../search/useTrust';
import { usePublishGoods } from '../shared/usePublishGoods';

// biome-ignore format: one row for each
const tiles = [
  { route: 'CtcFind', title: '求购找货', note: '同行帮你找', icon: 'package-search', color: colors.accent, ground: colors.accentSoft },
  { route: 'PurchaseLeasePage', title: '租赁专区', note: '轻松铺货', icon: 'sparkles', color: colors.warning, ground: colors.warningSoft },
  { route: 'ConsignSaleServePage', title: '寄卖服务', note: '省心变现', icon: 'coins', color: colors.success, ground: colors.successSoft },
] as const;

/** The market as a screen of its own, with the ways to find, lease, consign and publish goods. */
export default function PurchaseGoodsList() {
  const { checkTrust } = useTrust();
  const { goCreateGoods, overlay } = usePublishGoods();
  // `route` is the React key and the destination at once, so each tile needs a route of its own.
  const header = (
    <View style={styles.tiles}>
      {tiles.map(({ route, title, note, icon, color, ground }) => (
        <Touch key={route} style={[styles.tile, { backgroundColor: ground }]} onPress={() => checkTrust(route)}>
          <Icon name={icon} size={52} color={color} />
          <Text style={styles.title}>{title}</Text>
          <Text style={textStyles.caption}>{note}</Text>
        </Touch>
      ))}
    </View>
  );
  // The overlay is drawn after the list, as its sibling, so that it isn't part of the scrolled
  // content and lies above it.
  return (
    <>
      <MarketBody hasBack adding={{ title: '发布', onPress: goCreateGoods }} header={header} />
      {overlay}
    </>
  );
}

/**
 * `flex: 1` shares the width equally, so a fourth tile would narrow the others rather than wrap.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: scaleSizeW(18), padding: scaleSizeW(20), backgroundColor: colors.card },
  tile: { flex: 1, gap: scaleSizeW(4), padding: scaleSizeW(24), borderRadius: scaleSizeW(20) },
  title: { ...textStyles.title, marginTop: scaleSizeW(8), fontSize: scaleSizeW(30) },
});
