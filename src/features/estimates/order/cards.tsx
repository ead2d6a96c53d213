/*
 * The cards that describe an estimate order: its progress, its result in full or in brief, and
 * what was submitted. They take the order or its valuation as props and leave the decisions about
 * status, price and photos to the rules module, so lists and detail screens can agree on them. The
 * only state is whether the contact dialog of the full result is open. Steps and texts depend on
 * the status, while the look of a result depends on whether it has a price.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { estimatePicture } from '@/features/itemForm/shared/rules';
import { VxFeedbackModal } from '@/ui/dialog/VxFeedbackModal';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { layout } from '@/ui/page/layout';
import { isDevServer } from '@/ui/share/wechat';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { estimateResults } from '../codes';
import type { PriceEstimateOrder, Valuation } from '../types';
import { hasPrice, isUnpaid, photosOf, priceText, spacedGrade, statusText, stepsOf } from './rules';
import { forgetTip } from './TipModal';

/**
 * Shared by the two statuses in which further photos are asked for.
 */
const askedForPhotos = '请按照估价师要求补充部分估价图片';
/**
 * Texts by order status. The table has a second role: a status without an entry gets no steps in
 * the status card, so adding one here also makes the steps appear. In the text for status 3 the
 * highlighted words are tappable on a development server only, where a tap deletes the stored
 * confirmations and lets the notice be shown again.
 */
const lines: Record<number, ReactNode> = {
  1: '您的订单正在等待估价师接单估价',
  2: '您的订单正在估价中，请耐心等待',
  3: (
    <Text>
      估价结果仅供参考，
      <Text style={{ color: colors.danger }} onPress={isDevServer ? forgetTip : undefined}>
        不作为平台兜底回收价格
      </Text>
      ，如需回收，请联系回收专员确认
    </Text>
  ),
  6: askedForPhotos,
  7: askedForPhotos,
};

/** Where an order stands; only one that is paid and not given up has steps. */
export function StatusCard({ order, remark }: { order: PriceEstimateOrder; remark?: string }) {
  // Undefined for a status outside the table, which leaves the text beside the title empty and
  // hides the steps. An unpaid order has its own title and text, so it does not rely on an entry.
  const line = lines[order.status];
  return (
    <View style={layout.card}>
      <View style={layout.row}>
        <Text style={styles.status}>{isUnpaid(order.status) ? '待付款' : statusText(order.status)}</Text>
        <Text style={styles.line}>{isUnpaid(order.status) ? '付款后估价师即可接单估价' : line}</Text>
      </View>
      {Boolean(remark) && <Text style={layout.warning}>估价师留言：{remark}</Text>}
      {line !== undefined && (
        <View style={styles.steps}>
          {stepsOf(order).map(({ title, state, caption }) => (
            <View key={title} style={styles.step}>
              <Text style={[textStyles.value, state === 'current' && styles.current]}>{title}</Text>
              <View style={styles.track}>
                <View style={[styles.rail, state !== 'waiting' && styles.reached]} />
                <View style={[styles.dot, state !== 'waiting' && styles.reached]} />
                <View style={[styles.rail, state === 'done' && styles.reached]} />
              </View>
              <Text style={state === 'waiting' ? textStyles.caption : layout.link}>{caption}</Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Picks the picture of the specialist to contact: the number becomes part of the picture's name,
 * as in `specialist-2` for shoes. Categories may share a specialist.
 */
const specialists: Record<number, number> = {
  [categoryIds.bags]: 1,
  [categoryIds.watches]: 1,
  [categoryIds.jewellery]: 1,
  [categoryIds.accessories]: 1,
  [categoryIds.clothes]: 2,
  [categoryIds.shoes]: 2,
};

/**
 * Without a price the card gives the reason, and a general sentence when the reason is missing or
 * empty. The offer to contact a specialist appears only with a price. The price is formatted with
 * `String` here, not with the default format that the brief result uses.
 */
export function ResultCard({ item }: { item: Valuation }) {
  const [isContacting, setIsContacting] = useState(false);
  // An item without a category is treated as a bag. A category outside the table finds no
  // specialist, and the dialog then gets a title but no picture address.
  const specialist = specialists[item.category_id ?? categoryIds.bags];
  return (
    <View style={layout.card}>
      <View style={styles.result}>
        <Icon name={hasPrice(item) ? 'badge-check' : 'circle-exclamation-point'} size={72} color={colors.accent} />
        <View style={layout.column}>
          <Text style={hasPrice(item) ? styles.price : styles.status}>
            {hasPrice(item) ? priceText(item, String) : '无法估价'}
          </Text>
          <Text style={textStyles.caption}>
            {hasPrice(item) ? '估价仅供参考' : item.valuation_reason || '超出评估范围，平台无信息参考'}
          </Text>
        </View>
      </View>
      {Boolean(item.tips) && <Text style={layout.warning}>温馨提示：{item.tips}</Text>}
      {hasPrice(item) && (
        <Touch hitSlop={scaleSizeW(20)} onPress={() => setIsContacting(true)}>
          <Text style={textStyles.caption}>
            需要平台回收？点此可添加微信联系<Text style={layout.link}>回收专员</Text>
          </Text>
        </Touch>
      )}
      <VxFeedbackModal
        visible={isContacting}
        contact={{
          title: 'Velquor回收专员',
          url: specialist ? estimatePicture(`specialist-${specialist}`) : undefined,
        }}
        handleCancel={() => setIsContacting(false)}
      />
    </View>
  );
}

/** The result in a line or two. */
export const BriefResult = ({ item }: { item: Valuation }) => (
  <>
    {hasPrice(item) ? (
      <Text style={styles.brief}>
        {priceText(item)}
        {item.type === estimateResults.price && '左右'}
      </Text>
    ) : (
      <>
        <Text style={textStyles.value}>无法估价</Text>
        <Text numberOfLines={1} style={textStyles.caption}>
          原因:{item.valuation_reason}
        </Text>
      </>
    )}
    {Boolean(item.tips) && (
      <Text numberOfLines={1} style={textStyles.caption}>
        温馨提示:{item.tips}
      </Text>
    )}
  </>
);

/** What was submitted; with `onMore` only the first photos. */
export const InfoCard = ({ item, hasStock, onMore }: { item: Valuation; hasStock: boolean; onMore?: () => void }) => (
  <View style={layout.card}>
    <SectionTitle title="估价信息" more="查看详情" onMore={onMore} />
    <PhotoGrid urls={photosOf(item)} most={onMore && 4} />
    <View style={layout.row}>
      <Tag text={spacedGrade(item.degree)} />
      <Tag tone="grey" text={item.year_code_id?.name} />
    </View>
    {hasStock && (
      <View style={layout.row}>
        <Text style={textStyles.label}>尺寸：{item.official_size_name}CM</Text>
        <Text style={textStyles.label}>颜色：{item.official_color_name}</Text>
      </View>
    )}
    {Boolean(item.accessories) && <Text style={textStyles.label}>配件：{item.accessories}</Text>}
    <Text style={textStyles.label}>备注：{item.illustrate || '无'}</Text>
  </View>
);

/**
 * The track of the status card is drawn in pieces: each step has a rail, a dot and another rail,
 * and since the steps share the width equally, the right rail of one meets the left rail of the
 * next. With the states done, current and waiting, the first step is coloured throughout, the
 * second up to and including its dot, and the third not at all. So the coloured line ends at the
 * current dot.
 */
const styles = StyleSheet.create({
  status: { ...textStyles.title, fontSize: scaleSizeW(40) },
  line: { ...textStyles.caption, flex: 1 },
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: scaleSizeW(10) },
  current: { color: colors.accent, fontWeight: 'bold' },
  track: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  rail: { flex: 1, height: scaleSizeW(4), backgroundColor: colors.line },
  dot: { width: scaleSizeW(20), height: scaleSizeW(20), borderRadius: scaleSizeW(10), backgroundColor: colors.line },
  reached: { backgroundColor: colors.accent },
  result: { ...layout.row, padding: scaleSizeW(24), borderRadius: scaleSizeW(16), backgroundColor: colors.accentSoft },
  price: { ...textStyles.title, color: colors.price, fontSize: scaleSizeW(44) },
  brief: { ...textStyles.title, color: colors.price },
});
