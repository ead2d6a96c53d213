/*
 * Presents the membership: the user's own standing and savings, the lengths on offer, and the
 * benefits. The options and the member record are loaded by the page and reloaded together after a
 * payment, while the savings and the service prices are loaded by the sections that show them. The
 * chosen length is kept as an id and resolved against the loaded options, and the result drives
 * the marked tile, the price on the button and the sku handed to the checkout.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { fenToYuan } from '@/core/format/price';
import { isSpecialAccount, ownerOnly } from '@/core/gates/account';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getVipServicePrice } from '@/features/identify/api';
import { TintedFrame } from '@/features/wallet/shared/money';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getMemberSave, getMerchantDetail, getVipPriceList } from '../api';
import { GoldIcon, gold } from '../shared/gold';
import { annualId, shortest, shownOptions, staffCantJoin } from '../shared/rules';
import type { MemberSku } from '../types';

/**
 * Keyed by sku id. An id without an entry is simply called 会员 on its tile.
 */
const optionNames: Record<number, string> = { 1: '首月特惠', 2: '月卡', 3: '季卡', 4: '年卡' };

/**
 * The title also serves as the React key, so no two entries may share one.
 */
const smallRights: [IconName, title: string, desc: string][] = [
  ['badge-check', '兜底服务', '服务费更低'],
  ['trending-up', '行情查询', '成交价随时查'],
  ['package-search', '同行求购', '更多求购展位'],
  ['library', '会员文库', '专业文章畅读'],
  ['wrench', '养护折扣', '清洗修复优惠'],
  ['headset', '专属客服', '问题优先处理'],
];

/** The own membership and what it has saved, the lengths on offer, and what members get. */
export default function OpenVip({ route }: ScreenProps<'OpenVip'>) {
  const page = usePage();
  // Holding the id instead of the sku lets the choice survive a reload, after which the fresh
  // price is found under the same id.
  const [chosenId, choose] = useState(annualId);
  // Reads the first goods entry alone. If it is missing, shownOptions gets an empty list instead
  // of undefined.
  const options = useRecord({
    ask: () => getVipPriceList(),
    read: ([goods]) => shownOptions(goods?.goods_sku ?? []),
    focus: true,
  });
  // The blank describes a non-member, so the header and the button have a sensible wording even
  // without a reply.
  const member = useRecord({ ask: () => getMerchantDetail(), blank: { is_member: 0 }, focus: true });
  // A payment changes both the standing and possibly the offers, so both are reloaded, and the
  // joined promise settles when the two are done.
  useOthersPaid(() => Promise.all([options.reload(), member.reload()]));
  const find = (id: number) => options.data?.find((option) => option.id === id);
  // If the chosen length is no longer on offer, the annual one takes its place. If that is missing
  // too, this is undefined: no tile is marked, the button shows no price, and buying does nothing.
  const information = find(chosenId) ?? find(annualId);

  // Hands the whole sku to the checkout, which then needn't ask for prices. The sku is the one
  // from the render in which the button was pressed, so a reload during the gate doesn't swap the
  // price the user agreed to. The origin is passed along because the checkout decides by it where
  // to go after payment.
  async function buy() {
    if ((await ownerOnly(staffCantJoin)) && information) {
      openPage(page, 'CouponPayPage', { information, from: route.params?.from });
    }
  }

  // Exactly 1 counts as a running membership. Other values, such as that of a lapsed member, offer
  // to open one.
  const verb = member.data?.is_member === 1 ? '续费' : '开通';
  return (
    <TintedFrame title="Velquor会员" tint={gold.dark}>
      <ScrollView contentContainerStyle={styles.content}>
        <LinearGradient
          colors={[gold.light, gold.main]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.member}
        >
          <RecordView isSmall record={member}>
            {(state) => <Standing {...state} />}
          </RecordView>
        </LinearGradient>
        <View style={styles.card}>
          <SectionTitle title="选择套餐" />
          <RecordView isSmall record={options}>
            <View accessibilityRole="radiogroup" style={styles.row}>
              {options.data?.map((one) => (
                <OptionTile key={one.id} option={one} isChosen={one === information} onPress={() => choose(one.id)} />
              ))}
            </View>
          </RecordView>
        </View>
        <Rights />
      </ScrollView>
      <BottomBar>
        <MainButton
          title={information ? `¥${fenToYuan(information.price)} 立即${verb}` : `立即${verb}`}
          onPress={buy}
        />
      </BottomBar>
    </TintedFrame>
  );
}

/**
 * The header card with the user, the state of the membership and what it has saved.
 */
function Standing({ is_member, member_end_at, users }: NonNullable<typeof getMerchantDetail.types>['data']) {
  // A special account asks for no savings. The line with the figures waits for this record to have
  // loaded and appears only for a present or former member, so a newcomer doesn't see zero days
  // and zero savings.
  const saved = useRecord({ ask: isSpecialAccount() ? undefined : () => getMemberSave(), focus: true, isQuiet: true });
  // Keeps the date and drops the time: 2031-05-04 12:00:00 becomes 2031-05-04.
  const end = member_end_at?.split(' ')[0];
  // Prepares both wordings, and is_member picks one below. With an end date they say valid until
  // or expired on that day. Without one, a member reads that the membership is open, and anyone
  // else is invited to join.
  const [current, past] = end ? [`有效期至${end}`, `会员已于${end}过期`] : ['会员已开通', '开通会员，鉴定养护每单都省'];
  return (
    <>
      <View style={[styles.row, styles.centred]}>
        <Avatar url={users?.avatar} size={88} />
        <View style={styles.grow}>
          <Text numberOfLines={1} style={styles.name}>
            {users?.nickname}
          </Text>
          <Text style={styles.onGold}>{is_member === 1 ? current : past}</Text>
        </View>
        <Icon name="crown" size={64} color={gold.deep} strokeWidth={1.4} />
      </View>
      {Boolean(is_member || end) && saved.hasLoaded && (
        <Text style={styles.onGold}>
          已加入 <Text style={styles.name}>{saved.data?.member_days ?? 0}</Text> 天，累计为您节省{' '}
          <Text style={styles.name}>{fenToYuan(saved.data?.member_save_money)}</Text> 元
        </Text>
      )}
    </>
  );
}

/**
 * One length on offer, announced as a radio button. The page marks the tile whose option is the
 * resolved one, so the annual tile shows as chosen also when it merely stands in for a missing
 * choice.
 */
const OptionTile = ({ option, isChosen, onPress }: { option: MemberSku; isChosen: boolean; onPress: () => void }) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isChosen}
    style={[styles.option, isChosen && styles.chosen]}
    onPress={onPress}
  >
    <Text style={textStyles.value}>{optionNames[option.id] ?? '会员'}</Text>
    <Price fen={option.price} size={52} kind={isChosen ? 'main' : 'plain'} format={shortest} />
    <Price fen={option.line_price} size={24} kind="struck" format={shortest} />
    <Text numberOfLines={1} style={[styles.ribbon, isChosen && styles.chosenRibbon]}>
      {option.description}
    </Text>
  </Touch>
);

/**
 * The benefits card. Its texts are complete without the service prices, so it is drawn at once and
 * the figures come in when they load.
 */
function Rights() {
  const page = usePage();
  // The reply may be one row, a list or still undefined. Wrapping and flattening turns each into a
  // list, and the filter then drops the undefined entry. A row whose member price is above the
  // normal price goes too, so no negative saving is shown.
  const prices = useRecord({ ask: () => getVipServicePrice({ service_id: 0 }), isQuiet: true }).data;
  // A service without both prices isn't put into figures.
  const figures = [prices].flat().filter((row) => row && row.price >= row.member_price);
  // The ids are in the same order as the names they are assigned to. A service that isn't found
  // stays undefined and falls back to the general wording. Prices are in fen: 9900 against a
  // member price of 6900 reads 每单立减30元, with 69元 on the badge.
  const [photos, inHand] = [1, 7].map((id) => figures.find((row) => row?.id === id));
  return (
    <View style={styles.card}>
      <SectionTitle title="会员权益" />
      <View style={styles.row}>
        <WideRight
          icon="scan-search"
          title="图片鉴定"
          desc={photos ? `每单立减${(photos.price - photos.member_price) / 100}元` : '专享会员价'}
          badge={photos && `${photos.member_price / 100}元`}
        />
        <WideRight
          icon="microscope"
          title="Quor检测"
          desc={inHand ? `会员价${inHand.member_price / 100}元` : '专享会员价'}
        />
      </View>
      <View style={styles.grid}>
        {smallRights.map(([icon, title, desc]) => (
          <View key={title} style={styles.narrow}>
            <GoldIcon name={icon} size={80} />
            <Text style={textStyles.value}>{title}</Text>
            <Text style={textStyles.caption}>{desc}</Text>
          </View>
        ))}
      </View>
      <Touch style={styles.offer} onPress={() => skipPage(page, 'VIPDescribeView')}>
        <Icon name="gift" color={gold.main} />
        <Text style={styles.offerText}>9.9享鉴定大礼</Text>
        <Icon name="chevron-right" size={32} color={gold.main} />
      </Touch>
    </View>
  );
}

/**
 * A benefit at half width. The badge is placed absolutely and raised over the top right corner, so
 * its presence doesn't move the text.
 */
const WideRight = ({ icon, title, desc, badge }: { icon: IconName; title: string; desc: string; badge?: string }) => (
  <View style={styles.wide}>
    <GoldIcon name={icon} size={80} />
    <View style={styles.grow}>
      <Text style={textStyles.value}>{title}</Text>
      <Text style={textStyles.caption}>{desc}</Text>
    </View>
    {badge && <Tag text={badge} tone="danger" style={styles.badge} />}
  </View>
);

/**
 * An option has the same border width whether chosen or not, so choosing one changes colours
 * without shifting the row. Its hidden overflow clips the ribbon to the rounded corners. A narrow
 * right takes a third of the width, so the six of them wrap into two rows.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(24) },
  member: { ...card, gap: scaleSizeW(28), marginTop: scaleSizeW(8), padding: scaleSizeW(32) },
  row: { flexDirection: 'row', gap: scaleSizeW(16) },
  centred: { alignItems: 'center' },
  grow: { flex: 1, gap: scaleSizeW(4) },
  name: { ...textStyles.title, color: gold.deep },
  onGold: { ...textStyles.caption, color: gold.deep },
  option: {
    flex: 1,
    overflow: 'hidden',
    alignItems: 'center',
    gap: scaleSizeW(6),
    paddingTop: scaleSizeW(24),
    borderWidth: scaleSizeW(3),
    borderColor: colors.line,
    borderRadius: scaleSizeW(16),
  },
  chosen: { borderColor: gold.main, backgroundColor: gold.pale },
  ribbon: {
    ...textStyles.caption,
    alignSelf: 'stretch',
    marginTop: scaleSizeW(12),
    paddingVertical: scaleSizeW(8),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
  chosenRibbon: { backgroundColor: gold.main, color: gold.deep },
  wide: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: gold.pale,
  },
  badge: { position: 'absolute', top: scaleSizeW(-14), right: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(28) },
  narrow: { width: '33.33%', alignItems: 'center', gap: scaleSizeW(6) },
  offer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: gold.dark,
  },
  offerText: { ...textStyles.value, flex: 1, color: gold.light, fontWeight: 'bold' },
});
