import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { goBack, openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { Picture, type PictureName } from '../image/Picture';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { useInsets } from './useInsets';

export interface PageTopProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** In the place of the title. */
  titleView?: ReactNode;
  topItemStyle?: StyleProp<ViewStyle>;

  /** What the arrow does; left out, it closes the screen. */
  goBack?: () => void;
  hideBack?: boolean;
  leftIcon?: PictureName;
  leftIconStyle?: StyleProp<ViewStyle>;
  leftView?: ReactNode;

  rightTitle?: string;
  rightIcon?: PictureName;
  rightIconStyle?: StyleProp<ViewStyle>;
  /** The style of the right item and of its text. */
  rightStyle?: StyleProp<TextStyle>;
  rightAction?: () => void;
  rightView?: ReactNode;
  renderRight?: () => ReactNode;

  /** The screen keeps clear of the status bar itself. */
  isSafeView?: boolean;
  /** No background of its own. */
  opaque?: boolean;
  bgColor?: string;

  // Properties of right buttons that belong to certain screens.
  navigation?: PageRef['props']['navigation'];
  type?: string;
  isCustom?: boolean;
  rightTxt?: string;
  onTapCustom?: () => void;
  isEstimate?: boolean;
  onTapEstimate?: () => void;
  isEditShop?: boolean;
  onTapFinish?: () => void;
  isCanFinish?: unknown;
  xuzhi?: boolean;
  showTip?: () => void;
  set?: boolean;
  handleSet?: () => void;
  isBank?: boolean;
  goBank?: () => void;
  revenueStatistics?: boolean;
  isFindWindow?: boolean;
  goList?: () => void;
  checkRecord?: number;
  handleClear?: () => void;
}

function handleRight(props: PageTopProps) {
  const { type } = props;
  if (type === 'home') return;
  if (type === 'mine') return openPage({ props }, 'Setting');
  if (type === 'PriceEstimateListView') return openPage({ props }, type);
  props.rightAction?.();
  if (props.isCustom) props.onTapCustom?.();
  if (props.isEstimate) props.onTapEstimate?.();
  if (props.isEditShop) props.onTapFinish?.();
  if (props.xuzhi) props.showTip?.();
}

/** The texts that the right button may have, the first that applies, and what it then does. */
const rightButtons = (props: PageTopProps): [text: unknown, onPress: (() => void) | undefined][] => {
  const handle = () => handleRight(props);
  return [
    [props.rightTitle, handle],
    [props.isCustom && props.rightTxt, handle],
    [props.isEditShop && '完成', handle],
    [props.isEstimate && '估价', handle],
    [props.xuzhi && '须知', handle],
    [props.type === 'PriceEstimateListView' && '估价记录', handle],
    [props.type === 'mine' && '设置', handle],
    [props.set && '保存', props.handleSet],
    [props.isBank && '银行卡', props.goBank],
    [props.revenueStatistics && '收益统计', props.goList],
    [props.isFindWindow && '求购列表', props.goList],
    [props.checkRecord && '清空', props.handleClear],
  ];
};

/** What these buttons are called for those who can't see them; `rightTxt` names others. */
const iconNames: Record<string, string> = { 'share-2': '分享', headset: '联系客服' };

function RightItem(props: PageTopProps) {
  const { rightIcon, rightStyle, renderRight } = props;
  const place = [styles.item, styles.right, rightStyle];
  if (renderRight) return <View style={place}>{renderRight()}</View>;
  if (rightIcon) {
    return (
      <Touch label={props.rightTxt || iconNames[rightIcon] || '更多'} style={place} onPress={() => handleRight(props)}>
        <Picture name={rightIcon} style={[styles.rightIcon, props.rightIconStyle]} />
      </Touch>
    );
  }
  const [text, onPress] = rightButtons(props).find(([one]) => one) ?? [];
  if (!text) return null;
  const isWaiting = props.isEditShop && !props.isCanFinish;
  return (
    <Touch style={place} onPress={onPress}>
      <Text style={[styles.rightText, props.isEditShop && styles.finish, isWaiting && styles.pale, rightStyle]}>
        {String(text)}
      </Text>
    </Touch>
  );
}

function LeftItem({ hideBack, goBack: leave = () => goBack(), leftIcon, leftIconStyle, titleStyle }: PageTopProps) {
  if (!leftIcon && hideBack) return null;
  const { color } = StyleSheet.flatten(titleStyle) ?? {};
  return (
    <Touch label="返回" style={[styles.item, styles.left]} onPress={() => leave()}>
      <Picture
        name={leftIcon || 'chevron-left'}
        size={48}
        color={typeof color === 'string' ? color : undefined}
        style={[styles.leftIcon, leftIconStyle]}
      />
    </Touch>
  );
}

/** The title bar at the top of a screen. */
export function PageTop(props: PageTopProps) {
  const { title, titleView, opaque, bgColor = colors.card } = props;
  const { top } = useInsets();
  return (
    <View style={[{ paddingTop: props.isSafeView ? 0 : top }, !opaque && { backgroundColor: bgColor }]}>
      <View style={styles.row}>
        <View style={[styles.item, styles.title, props.topItemStyle]}>
          {titleView ?? (
            <Text accessibilityRole="header" numberOfLines={1} style={[styles.titleText, props.titleStyle]}>
              {title}
            </Text>
          )}
        </View>
        {props.leftView ? <View style={[styles.item, styles.left]}>{props.leftView}</View> : <LeftItem {...props} />}
        {props.rightView ? <View style={styles.rightView}>{props.rightView}</View> : <RightItem {...props} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: scaleSizeW(96), alignItems: 'center', justifyContent: 'center' },
  item: { height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { width: scaleSizeW(510) },
  titleText: { color: '#333333', fontSize: 18, fontWeight: '500' },
  left: { position: 'absolute', left: 0, width: scaleSizeW(120) },
  leftIcon: { width: scaleSizeW(50), height: scaleSizeW(50) },
  right: { position: 'absolute', right: scaleSizeW(28), minWidth: scaleSizeW(120) },
  rightView: { position: 'absolute', right: scaleSizeW(28) },
  rightIcon: { width: scaleSizeW(40), height: scaleSizeW(40) },
  rightText: { color: '#333333', fontSize: scaleSizeW(28), textAlign: 'center' },
  finish: { color: colors.accent, fontWeight: '600' },
  pale: { opacity: 0.4 },
});
