/*
 * Asks for a star rating, optional remarks and reasons, and sends them as one survey. The route's
 * type decides between the search wording and the style wording, and with the stars it picks which
 * reasons are offered and whether one is required. Everything is held in local state, and a single
 * derived message, lack, both dims the button and stops the sending. The page closes only after
 * the request has succeeded.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card, disabledLook, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { creatFeedBack } from '../api';

/**
 * Numbers the labels upwards from first, so the three lists take 1–5, 6–10 and 11–15 without
 * overlap. The numbers are what gets sent: a label added in the middle shifts the ones after it.
 */
const reasons = (first: number, ...labels: string[]) => labels.map((label, place) => ({ value: first + place, label }));
const hateList = reasons(
  1,
  '搜索结果不正确',
  '没有我想要的商品',
  '有我想要的商品但是数量少',
  '筛选不方便',
  '排序不合理',
);
const hateList2 = reasons(6, '找不到我想要的信息', '商品信息错误', '行情价格不合理', '公价错误', '缺少类似商品参考');
const likeList = reasons(11, '与搜索词相关', '我想要的', '有很多新品', '商品丰富多样', '排序合理');

/**
 * Three stars give 60 and still count as low; 80 and 100 are high. The starting 0, no rating yet,
 * is low too.
 */
const isHigh = (star: number) => star > 60;

/** The user says how good a search, or the prices of a style, were. */
export default function FeedBack({ route }: ScreenProps<'FeedBack'>) {
  const { type, value = '' } = route.params ?? {};
  const isSearch = type === 1;
  const page = usePage();
  const [star, setStar] = useState(0);
  const [select, setSelect] = useState<number[]>([]);
  const [remarks, setRemarks] = useState('');

  const offered = isSearch ? (isHigh(star) ? likeList : hateList) : hateList2;
  // Who is content with a style's prices need not name a fault.
  const needsReason = isSearch || !isHigh(star);
  // Holds the first thing still missing as a message, or false when the form can go. The rating is
  // asked for before the reason.
  const lack = star ? needsReason && select.length === 0 && '请选择原因' : '请选择满意度';

  // Ticked reasons must belong to the list on show. For a search, going from 40 to 80 swaps the
  // lists and clears them, while 20 to 40 keeps them. For a style the list stays the same, and the
  // ticks go whenever the old rating was high.
  function handleSelect(next: number) {
    if (isSearch ? isHigh(star) !== isHigh(next) : isHigh(star)) setSelect([]);
    setStar(next);
  }
  // A second tap takes the reason out again; a new one goes to the end, so the ids are sent in the
  // order of tapping.
  const selectFeed = (reason: number) =>
    setSelect(select.includes(reason) ? select.filter((one) => one !== reason) : [...select, reason]);

  // The dimmed button still takes presses, and this check then tells the user what is missing.
  // When the request doesn't succeed, the page stays open with all that was entered.
  const handleCreat = useLockFn(async () => {
    if (lack) return ToastBox.show(lack);
    // The ids go out as one string, such as "1,3", and the reason field is left out altogether
    // when none is ticked.
    const survey = { source: type, satisfied_degree: star, recommendation: remarks, content: String(value) };
    if (
      !(await succeed(creatFeedBack({ ...survey, ...(select.length > 0 && { reason: select.join() }), loading: true })))
    )
      return;
    ToastBox.show('感谢您的参与！', 1200);
    closePage(page);
  });

  // Each star carries a fifth of 100, and all up to the chosen value are filled: at 60, the first
  // three.
  return (
    <PageFrame isForm title="意见反馈">
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={[styles.card, styles.head]}>
          <Text style={textStyles.title}>{isSearch ? '您对本次搜索结果满意吗？' : '您对该款式的行情信息满意吗？'}</Text>
          <View style={row}>
            {[20, 40, 60, 80, 100].map((one) => (
              <Touch key={one} label={`${one / 20}星`} style={styles.star} onPress={() => handleSelect(one)}>
                <Icon
                  name="star"
                  size={66}
                  strokeWidth={1.5}
                  color={one <= star ? colors.orange : colors.hint}
                  fill={one <= star ? colors.orange : 'none'}
                />
              </Touch>
            ))}
          </View>
        </View>
        <View style={styles.card}>
          <Text style={textStyles.title}>
            {isHigh(star) ? (isSearch ? '满意的原因' : '还可以改进的地方（选填）') : '不满意的原因'}
          </Text>
          <View style={chipRow}>
            {offered.map((reason) => (
              <Chip
                key={reason.value}
                role="checkbox"
                lines={2}
                text={reason.label}
                isChosen={select.includes(reason.value)}
                style={styles.reason}
                onPress={() => selectFeed(reason.value)}
              />
            ))}
          </View>
          <CustomInput
            multiline
            count
            maxLength={200}
            placeholder="还有其他建议吗？（选填）"
            value={remarks}
            style={styles.remarks}
            onChangeText={setRemarks}
          />
        </View>
      </ScrollView>
      <BottomBar>
        <MainButton title="提交" style={lack ? disabledLook : undefined} onPress={handleCreat} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24) },
  head: { alignItems: 'center', paddingVertical: scaleSizeW(48) },
  star: { padding: scaleSizeW(16) },
  reason: { width: scaleSizeW(318), height: scaleSizeW(88) },
  remarks: {
    ...textStyles.value,
    height: scaleSizeW(220),
    paddingHorizontal: scaleSizeW(20),
    paddingTop: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlignVertical: 'top',
  },
});
