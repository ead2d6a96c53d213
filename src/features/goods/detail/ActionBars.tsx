/*
 * Draws the action buttons of a goods detail page: a card of stock actions, a footer for everyday
 * ones, and another footer for deleted goods. The components keep no state and do no work
 * themselves; they choose buttons from the goods' fields and pass the chosen function from
 * `actions` to `run`. Pledged goods get a different set from the rest, decided by `isPledge` in
 * both the card and the footer.
 */
import { StyleSheet, Text, View } from 'react-native';
import { pledgeStates, shelfStatus, stockTypes } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { GoodsDetail } from '../types';
import * as actions from './actions';
import { isPledge } from './record';

/**
 * Takes the action itself, not its result, and is the one to supply the `Detail` it needs. Buttons
 * must therefore pass `actions.move` uncalled; they need neither hold the detail nor look at what
 * comes back.
 */
export type Run = (action: (detail: actions.Detail) => unknown) => unknown;

interface BarProps {
  /**
   * Read here only to choose buttons and their titles; the actions get their own detail through
   * `run`.
   */
  goods: GoodsDetail;
  run: Run;
}

/** What can be done with the pieces of a goods item. */
export const OperateCard = ({ goods, run, oneKeyShare }: BarProps & { oneKeyShare: () => void }) => (
  <View style={styles.card}>
    {!isPledge(goods) && (
      <>
        <Entry isLarge title="商品移库" icon="arrow-left-right" onPress={() => run(actions.move)} />
        <Entry isLarge title="入库退货" icon="undo-2" onPress={() => run(actions.giveBack)} />
        {goods.in_stock_type === stockTypes.standard && (
          <Entry isLarge title="修改库存" icon="boxes" onPress={() => run(actions.editStock)} />
        )}
        <Entry isLarge title="商品锁单" icon="lock-keyhole" onPress={() => run(actions.lock)} />
      </>
    )}
    <Entry isLarge title="下载转发" icon="share-2" onPress={oneKeyShare} />
  </View>
);

/** The everyday actions: a pledge is redeemed, anything else is shelved and sold. */
export function Footer({ goods, run, onRedeem }: BarProps & { onRedeem: () => void }) {
  // Sets title and icon together: goods that are off offer to go on the shelf, and any other
  // status offers to take them off. Both cases run the same `actions.shelve`, so the direction
  // isn't passed along from here.
  const isOff = goods.goods_status_v2 === shelfStatus.off;
  // Matters only for a pledge: once redeemed, its button changes title and is disabled, so it
  // can't be redeemed again from here.
  const isRedeemed = goods.pledge_filter === pledgeStates.redeemed;
  // Place, print and edit are offered for pledges too; only the last part differs. Redeeming goes
  // straight to `onRedeem` from the caller, whereas the other buttons go through `run`.
  return (
    <BottomBar style={styles.bar}>
      <Entry title="位置" icon="map-pin" onPress={() => run(actions.place)} />
      <Entry title="打印" icon="printer" onPress={() => run(actions.printLabel)} />
      <Entry title="编辑" icon="square-pen" onPress={() => run(actions.edit)} />
      {isPledge(goods) ? (
        <MainButton
          title={isRedeemed ? '已赎回' : '赎回'}
          disabled={isRedeemed}
          style={styles.main}
          onPress={onRedeem}
        />
      ) : (
        <>
          <Entry
            title={isOff ? '上架' : '下架'}
            icon={isOff ? 'arrow-up-to-line' : 'arrow-down-to-line'}
            onPress={() => run(actions.shelve)}
          />
          <MainButton title="销售开单" style={styles.main} onPress={() => run(actions.sell)} />
        </>
      )}
    </BottomBar>
  );
}

/** For a goods item in the recycle bin. */
export const DeletedFooter = ({ run }: Pick<BarProps, 'run'>) => (
  <BottomBar style={styles.bar}>
    <MainButton title="永久删除" kind="outlined" style={styles.half} onPress={() => run(actions.removeForGood)} />
    <MainButton title="复制商品" style={styles.main} onPress={() => run(actions.copy)} />
  </BottomBar>
);

interface EntryProps {
  title: string;
  icon: IconName;
  isLarge?: boolean;
  onPress: () => void;
}

/**
 * Defined below the components that use it, which works because they look it up when they are
 * drawn, after the whole module has run. In the style arrays the later entry wins, so `large` and
 * `largeTitle` must come second to override the small sizes.
 */
const Entry = ({ title, icon, isLarge = false, onPress }: EntryProps) => (
  <Touch style={[styles.entry, isLarge && styles.large]} onPress={onPress}>
    <Icon name={icon} size={isLarge ? 56 : 40} color={isLarge ? colors.accent : colors.text} strokeWidth={1.5} />
    <Text style={[styles.title, isLarge && styles.largeTitle]}>{title}</Text>
  </Touch>
);

/**
 * `flex: 1` in `large` makes the card's entries share its width evenly: five for goods with
 * standard stock, four for other goods, and a single one for a pledge. Small entries keep a fixed
 * width and leave the rest of the bar to `main`. `half` and `main` grow equally; only `main` has a
 * left margin, as it follows another button.
 */
const styles = StyleSheet.create({
  card: { ...card, flexDirection: 'row', marginBottom: scaleSizeW(24), paddingHorizontal: scaleSizeW(8) },
  bar: { flexDirection: 'row' },
  entry: { width: scaleSizeW(100), alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(6) },
  large: { flex: 1, gap: scaleSizeW(12) },
  title: { color: colors.body, fontSize: scaleSizeW(22) },
  largeTitle: { fontSize: scaleSizeW(24) },
  half: { flex: 1 },
  main: { flex: 1, marginLeft: scaleSizeW(20) },
});
