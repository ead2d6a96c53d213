/*
 * Draws two introductions over a dimmed screen, each going through a fixed list of steps with a
 * button that moves on by one. Both keep their position in local state and start at the beginning
 * when mounted. They are visible for as long as they are mounted, so the caller has to remove them
 * when `dismissAction` is called.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '@/ui/dialog/Window';
import { Icon, type IconName } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/**
 * A labelled tuple, so that a step can be written as one short row and taken apart by position.
 */
type Step = [icon: IconName, title: string, text: string];

/**
 * The pages of `SaasLoaderView` in the order shown; its last page is found by length, so a row can
 * be added here alone.
 */
const pictures: Step[] = [
  ['store', '欢迎使用店铺管理', '入库、开单、看数据，一个页面管好店铺'],
  ['chart-column', '经营数据', '按今天、本周、本月查看销售与退款，也可以只看一位员工'],
  ['boxes', '库存货值', '库存数量、成本和货值随入库、开单实时更新'],
  ['layout-grid', '常用入口', '订单、商品、员工和经营分析都从这里进入'],
];

/**
 * The steps of `SaasGuideView`. The total in its button is written out as 4, so it has to change
 * together with the length of this list.
 */
const steps: Step[] = [
  ['file-plus', '卖出商品后记一笔', '点击首页的“销售开单”开始记录'],
  ['shopping-bag', '选择售出的商品', '在商品列表中找到它，点击进入开单'],
  ['receipt-text', '填写成交信息', '输入成交价，选择销售员工'],
  ['circle-check', '确认开单', '提交后自动扣减库存，销售数据同步更新'],
];

interface IntroProps {
  /**
   * Called on finishing either introduction, and in the guide also on skipping it or on a request
   * to close the window.
   */
  dismissAction: () => void;
}

/** Four pages on what the shop's home offers, for a user's first visit. */
export function SaasLoaderView({ dismissAction }: IntroProps) {
  // Counts from 0. Three taps lead from 0 to 3, where the button calls `dismissAction` instead of
  // moving on, so the index stays within `pictures`.
  const [showindex, setIndex] = useState(0);
  // The cast tells the compiler what that bound ensures, as indexing an array may otherwise count
  // as possibly undefined.
  const [icon, title, text] = pictures[showindex] as Step;
  // Decides both the button's text and its action. This window has no `onRequestClose`, so the
  // last page is its way out.
  const isLast = showindex === pictures.length - 1;
  return (
    <Window visible>
      <View style={[CommonStyles.mask, styles.dim]}>
        <View style={styles.picture}>
          <View style={styles.ground}>
            <Icon name={icon} size={130} color={colors.accent} strokeWidth={1.4} />
          </View>
          <Text style={textStyles.title}>{title}</Text>
          <Text style={styles.line}>{text}</Text>
        </View>
        <Touch style={styles.button} onPress={isLast ? dismissAction : () => setIndex(showindex + 1)}>
          <Text style={styles.buttonText}>{isLast ? '我知道了' : '下一步'}</Text>
        </Touch>
      </View>
    </Window>
  );
}

/** The way to a first sale in four steps, once the shop has goods. */
export function SaasGuideView({ dismissAction }: IntroProps) {
  // Counts from 1, unlike the loader, because the number is shown to the user: the first button
  // reads 下一步(1/4).
  const [step, setStep] = useState(1);
  // One less than the shown number: step 1 reads `steps[0]`, step 4 reads `steps[3]`.
  const [icon, title, text] = steps[step - 1] as Step;
  // On the last step the skip link disappears, and the button finishes the guide.
  const isLast = step === steps.length;
  return (
    <Window visible onRequestClose={dismissAction}>
      <View style={[CommonStyles.mask, styles.dim]}>
        <View style={styles.bubble}>
          <Icon name={icon} size={72} color={colors.inverse} strokeWidth={1.6} />
          <Text style={[textStyles.title, styles.white]}>{title}</Text>
          <Text style={[textStyles.value, styles.white]}>{text}</Text>
          <View style={styles.controls}>
            {!isLast && (
              <Touch hitSlop={scaleSizeW(24)} onPress={dismissAction}>
                <Text style={styles.skip}>跳过引导</Text>
              </Touch>
            )}
            <Touch
              hitSlop={scaleSizeW(10)}
              style={styles.pill}
              onPress={isLast ? dismissAction : () => setStep(step + 1)}
            >
              <Text style={styles.next}>{isLast ? '完成引导' : `下一步(${step}/4)`}</Text>
            </Touch>
          </View>
        </View>
      </View>
    </Window>
  );
}

/**
 * `dim` stands after the common mask in both windows, so its darker background is the one that
 * counts.
 */
const styles = StyleSheet.create({
  dim: { gap: scaleSizeW(48), backgroundColor: 'rgba(0,0,0,0.7)' },
  picture: {
    alignItems: 'center',
    gap: scaleSizeW(20),
    width: scaleSizeW(600),
    height: scaleSizeW(560),
    padding: scaleSizeW(48),
    borderRadius: scaleSizeW(32),
    backgroundColor: colors.card,
  },
  ground: {
    marginBottom: scaleSizeW(20),
    padding: scaleSizeW(60),
    borderRadius: scaleSizeW(130),
    backgroundColor: colors.accentSoft,
  },
  line: { ...textStyles.label, textAlign: 'center' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(234),
    height: scaleSizeW(72),
    borderRadius: scaleSizeW(36),
    borderWidth: scaleSizeW(4),
    borderColor: colors.inverse,
    backgroundColor: 'rgba(255,255,255,0.12)',
  },
  buttonText: { color: colors.inverse, fontSize: scaleSizeW(26), fontWeight: '600' },
  bubble: {
    gap: scaleSizeW(16),
    width: scaleSizeW(560),
    padding: scaleSizeW(36),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.accent,
  },
  white: { color: colors.inverse },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: scaleSizeW(36),
    marginTop: scaleSizeW(20),
  },
  skip: { ...textStyles.caption, color: colors.inverse, textDecorationLine: 'underline' },
  pill: {
    paddingVertical: scaleSizeW(10),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(100),
    backgroundColor: colors.card,
  },
  next: { ...textStyles.value, color: colors.accent },
});
