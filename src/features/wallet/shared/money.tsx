/*
 * Building blocks for screens about money: a coloured page frame, a warning bar, an amount field
 * with its "take it all" line, and the rows and list styles for movements of money. None of them
 * holds state; values come in as props ready to display, and changes go back through callbacks.
 * Parsing and limiting an amount is therefore the caller's work, as is formatting the sums and
 * times.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { cheerfulFooter } from '@/ui/list/PagedList';
import { PageTop, type PageTopProps } from '@/ui/page/PageTop';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/**
 * Whatever `PageTop` accepts can be passed here and is spread after the frame's own props, so a
 * caller's `leftView` replaces the back button and its `titleStyle` replaces the white title.
 */
interface TintedFrameProps extends PageTopProps {
  /** Behind the header, fading into the page. */
  tint?: string;
  /**
   * Rendered after the absolutely placed gradient, and so drawn over it. The tint stays solid for
   * the first 45% of the gradient's height before it fades to the page colour.
   */
  children: ReactNode;
}

/** A page whose white title stands on a colour. */
export const TintedFrame = ({ tint = colors.accent, children, ...header }: TintedFrameProps) => (
  <View style={CommonStyles.container_f7f8fa}>
    <LinearGradient colors={[tint, tint, colors.page]} locations={[0, 0.45, 1]} style={styles.tint} />
    <PageTop
      opaque
      titleStyle={styles.title}
      leftView={
        <Touch label="返回" hitSlop={scaleSizeW(20)} onPress={() => goBack()}>
          <Icon name="chevron-left" size={48} color={colors.inverse} />
        </Touch>
      }
      {...header}
    />
    {children}
  </View>
);

/**
 * The text takes the width left beside the icon, so a long warning wraps instead of pushing past
 * the edge.
 */
export const WarningBar = ({ text }: { text: string }) => (
  <View style={styles.warning}>
    <Icon name="circle-exclamation-point" size={28} color={colors.warning} />
    <Text style={styles.warningText}>{text}</Text>
  </View>
);

/**
 * `onChange` decides between an input and plain text. In the input an empty `value` selects the
 * small hint size, so the placeholder isn't set in the large digits; '0' is a non-empty string and
 * already gets the large ones.
 */
interface AmountFieldProps {
  value: string;
  placeholder: string;
  /** Left out, the amount is fixed. */
  onChange?: (text: string) => void;
}

/** Yuan in large digits. */
export const AmountField = ({ value, placeholder, onChange }: AmountFieldProps) => (
  <View style={styles.amount}>
    <Text style={styles.sign}>¥</Text>
    {onChange ? (
      <CustomInput
        placeholder={placeholder}
        keyboardType="decimal-pad"
        maxLength={12}
        value={value}
        onChangeText={onChange}
        containerStyle={styles.grow}
        style={[styles.field, value ? styles.digits : styles.hint]}
      />
    ) : (
      <Text style={styles.digits}>{value}</Text>
    )}
  </View>
);

/** Below an amount: how much there is, and the way to take it all. */
export const AllLine = ({ text, button, onPress }: { text: string; button: string; onPress: () => void }) => (
  <View style={styles.all}>
    <Text style={styles.caption}>{text}</Text>
    <Touch hitSlop={scaleSizeW(24)} onPress={onPress}>
      <Text style={styles.link}>{button}</Text>
    </Touch>
  </View>
);

/**
 * With a `reason` the mark becomes a button with an info icon; without one it is plain text that
 * can be selected and copied.
 */
export interface MoneyMark {
  text: string;
  /**
   * Colours the text and the info icon alike; the caption colour stands in when it is left out.
   */
  color?: string;
  /** A tap on the mark tells it. */
  reason?: { title: string; content?: string };
}

/**
 * The sign in `amount` also picks the colour: '+12.00' is shown as a gain, while '-12.00' or
 * '12.00' keeps the ordinary title colour.
 */
interface MoneyRowProps {
  title: string;
  /** With its sign. */
  amount: string;
  /**
   * Shown exactly as given.
   */
  time: string;
  mark?: MoneyMark;
}

/** One movement of money in a list. */
export function MoneyRow({ title, amount, time, mark }: MoneyRowProps) {
  // A row without a mark has neither text nor reason, so it falls through to the plain text below,
  // which then stays empty.
  const { text, color = colors.caption, reason } = mark ?? {};
  // There is nothing to decide, so the dialog has a single button whose handler does nothing. It
  // is wired up only where `reason` exists.
  const tell = () => askUser({ ...reason, hideCancel: true, confirmText: '我知道了', handleConfirm: () => undefined });
  // On the first line the title gives way: it is cut to one line and leaves the amount its room.
  // The second line may wrap, so a long mark drops below the time.
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {title}
        </Text>
        <Text style={[styles.change, amount.startsWith('+') && styles.gain]}>{amount}</Text>
      </View>
      <View style={[styles.line, styles.wraps]}>
        <Text style={textStyles.caption}>{time}</Text>
        {reason ? (
          <Touch hitSlop={scaleSizeW(24)} style={styles.mark} onPress={tell}>
            <Text style={[textStyles.caption, { color }]}>{text}</Text>
            <Icon name="info" size={26} color={color} />
          </Touch>
        ) : (
          <Text selectable style={[textStyles.caption, { color }]}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * A copy with its own `above`, which leaves the shared footer as it is for other lists.
 */
export const moneyFooter = { ...cheerfulFooter, above: 8 };

/** The white ground of a list of movements, down to the screen's end. */
export const moneyList = {
  flex: 1,
  overflow: 'hidden',
  marginTop: scaleSizeW(24),
  marginHorizontal: scaleSizeW(24),
  borderTopLeftRadius: scaleSizeW(20),
  borderTopRightRadius: scaleSizeW(20),
  backgroundColor: colors.card,
} as const;

/**
 * Where styles are combined in an array the later one wins, so `gain` changes just the colour of
 * `change`.
 */
const styles = StyleSheet.create({
  tint: { position: 'absolute', top: 0, left: 0, right: 0, height: scaleSizeW(640) },
  title: { color: colors.inverse },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(10),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  warningText: { ...textStyles.caption, flex: 1, color: colors.warning },
  amount: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), height: scaleSizeW(128) },
  sign: { ...textStyles.title, fontSize: scaleSizeW(48) },
  grow: { flex: 1 },
  field: { height: scaleSizeW(112) },
  digits: { ...textStyles.title, fontSize: scaleSizeW(64) },
  hint: { fontSize: scaleSizeW(34) },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: scaleSizeW(24),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  caption: { ...textStyles.caption, flex: 1 },
  link: { color: colors.accent, fontSize: scaleSizeW(26) },
  row: {
    gap: scaleSizeW(10),
    marginHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(26),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: scaleSizeW(24) },
  wraps: { flexWrap: 'wrap' },
  name: { ...textStyles.value, flex: 1 },
  change: textStyles.title,
  gain: { color: colors.price },
  mark: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
});
