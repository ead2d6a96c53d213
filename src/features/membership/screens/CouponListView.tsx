/*
 * Shows the coupons of one kind, the scope, in one state, the tab. School coupons and the others
 * come from different endpoints and are turned into the same `Coupon` before they reach the list.
 * `show` handles each change of scope or tab, while a return to the page or the end of a coupon
 * reloads quietly. A clock from `useDeadlines` drives validity texts and decides, with the state,
 * whether a press on a coupon leads anywhere.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import type { Page, Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { isIOS } from '@/host/platform';
import { Chip, chipRow } from '@/ui/form/Chip';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { isDevServer, launchMini } from '@/ui/share/wechat';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { myCouponCount, myCouponList, myCouponListSxy } from '../api';
import { CouponCard, NoCoupons } from '../shared/CouponCard';
import { couponOf, isNotYetValid, schoolCouponOf, validityOf, willExpire } from '../shared/coupons';
import { staffCantJoin } from '../shared/rules';
import { type Coupon, couponState } from '../types';

/**
 * Kept apart from `scopes` because `ask` compares the scope with this very object. Its `use_type`
 * is not sent, as school coupons have their own endpoint.
 */
const school = { id: 2, title: '商学院', counted: 'content_coupon', use_type: 0 } as const;
const scopes = [
  school,
  { id: 1, title: '会员', counted: 'member_coupon', use_type: 1 } as const,
  { id: 3, title: '闲鱼同步', counted: 'xianyu_coupon', use_type: 2 } as const,
];

const usableTab = 1;
/**
 * The ids double as the `type` sent to the server. `counted` is the second key into the counts,
 * after the scope's: `member_coupon`, then `not_use`.
 */
const tabs = [
  { id: usableTab, name: '可用', counted: 'not_use' },
  { id: 2, name: '已过期/失效', counted: 'expired' },
  { id: 3, name: '已使用', counted: 'use' },
] as const;

/**
 * A state without an entry, such as usable, gets no stamp.
 */
const stamps: Record<number, string> = {
  [couponState.used]: '已使用',
  [couponState.void]: '已失效',
  [couponState.expired]: '已过期',
};

/**
 * Converts the rows and keeps the paging fields. Null `data` becomes an empty first page, while a
 * missing reply is handed on as it is, so the pager can tell the two apart.
 */
function asCoupons<R>(reply: Reply<Page<R> | R[]>, read: (row: R) => Coupon): Reply<Page<Coupon>> {
  const { data = [], current_page = 1, last_page } = (reply?.data ?? {}) as Partial<Page<R>>;
  return reply && { ...reply, data: { data: data.map(read), current_page, last_page } };
}

/** All of the user's coupons, by kind and state; a usable one leads to where it is spent. */
export default function CouponListView() {
  const page = usePage();
  const [scope, setScope] = useState<(typeof scopes)[number]>(school);
  const [type, setType] = useState(usableTab);
  const counts = useRecord({ ask: () => myCouponCount(), focus: true, isQuiet: true });
  const pager = usePager<Coupon>({
    ask: async ({ page, loading }) =>
      scope === school
        ? asCoupons(await myCouponListSxy({ page, loading, type, use_status_search: type }), schoolCouponOf)
        : asCoupons(await myCouponList({ page, loading, type, use_type: scope.use_type }), couponOf),
    distance: 0.2,
    // A school coupon comes with the id of its kind, of which the user may have several.
    mayRepeat: true,
  });
  // Without the spinner the rows stay in view while they are asked for again.
  const refresh = () => pager.reload({ spinner: false });
  useComeBack(refresh);

  // Only usable coupons on the first tab need a timer; on the other tabs nothing is left to run
  // out.
  const running = type === usableTab ? pager.rows.filter(({ state }) => state === couponState.usable) : [];
  // When a coupon ends, the counts are asked for as well, because it moves from one tab's number
  // to another's.
  const now = useDeadlines(
    running.map(({ id, expiredate }) => ({ key: id, at: expiredate })),
    () => Promise.all([refresh(), counts.reload()]),
  );

  // The counts cover all tabs, so a change of tab alone doesn't ask for them again.
  function show(nextScope: typeof scope, nextType: number) {
    if (nextScope !== scope) counts.reload();
    setScope(nextScope);
    setType(nextType);
    // Empties the list first, or the old coupons would stand under the new heading until the
    // answer comes.
    pager.setRows([]);
    pager.reload();
  }

  // The state alone is not enough: a coupon can be usable by state and still have its start ahead.
  const canUse = (coupon: Coupon) => coupon.state === couponState.usable && !isNotYetValid(coupon, now);

  // The scope decides first, then the type of coupon; what remains are membership coupons. On iOS
  // these lead to the mini program, elsewhere to the checkout with the coupon already chosen, and
  // only there is the account checked for being the owner's.
  async function spend(coupon: Coupon) {
    if (!canUse(coupon)) return;
    if (scope.id === 3) skipPage(page, 'XianyuShopList');
    else if (coupon.couponType === 'sxy') skipPage(page, 'CanUsePayPage', { id: coupon.id });
    else if (isIOS()) launchMini('/pages/vip/index', isDevServer);
    else if (await ownerOnly(staffCantJoin)) openPage(page, 'CouponPayPage', { coupon });
  }

  // Counts above 99 are cut: 120 reads `可用(99+)`, 99 stays as it is, and a count not yet known
  // reads 0. `extraData` carries the clock because the rows themselves don't change as time
  // passes, and the list would otherwise keep old countdowns.
  return (
    <PageFrame title="我的优惠券">
      <TopTabs tabs={scopes} tabClick={(tab) => show(tab, type)} />
      <View accessibilityRole="radiogroup" style={styles.states}>
        {tabs.map(({ id, name, counted }) => {
          const count = counts.data?.[scope.counted]?.[counted] ?? 0;
          const text = `${name}(${count > 99 ? '99+' : count})`;
          return <Chip key={id} role="radio" text={text} isChosen={id === type} onPress={() => show(scope, id)} />;
        })}
      </View>
      <PagedList
        pager={pager}
        extraData={now}
        empty={<NoCoupons />}
        renderItem={({ item }) => (
          <CouponCard
            coupon={item}
            validity={validityOf(item, now)}
            isEnding={willExpire(item, now)}
            onPress={() => spend(item)}
          >
            {canUse(item) && <Text style={styles.use}>去使用</Text>}
            {stamps[item.state] && <Text style={styles.stamp}>{stamps[item.state]}</Text>}
          </CouponCard>
        )}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  states: { ...chipRow, padding: scaleSizeW(24), paddingTop: scaleSizeW(16), backgroundColor: colors.card },
  use: {
    ...textStyles.caption,
    overflow: 'hidden',
    paddingVertical: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.price,
    color: colors.inverse,
  },
  stamp: {
    ...textStyles.caption,
    padding: scaleSizeW(10),
    borderWidth: scaleSizeW(3),
    borderColor: colors.hint,
    borderRadius: scaleSizeW(8),
    transform: [{ rotate: '-18deg' }],
  },
});
