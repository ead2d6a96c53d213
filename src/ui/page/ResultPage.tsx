import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '../bottom/BottomBar';
import { Icon } from '../Icon';
import { MainButton } from '../MainButton';
import { colors } from '../theme';
import { PageFrame } from './PageFrame';

const pictures = {
  success: { icon: 'circle-check', color: colors.success, ground: colors.successSoft },
  waiting: { icon: 'clock', color: colors.accent, ground: colors.accentSoft },
  failed: { icon: 'circle-x', color: colors.danger, ground: colors.dangerSoft },
  closed: { icon: 'circle-x', color: colors.caption, ground: '#F0F2F6' },
} as const;

/** The round sign over the words that say how something ended. */
export function OutcomeMark({ outcome }: { outcome: keyof typeof pictures }) {
  const { icon, color, ground } = pictures[outcome];
  return (
    <View style={[styles.picture, { backgroundColor: ground }]}>
      <Icon name={icon} size={88} color={color} />
    </View>
  );
}

interface ResultPageProps {
  /** In the header. */
  title: string;
  goBack?: () => void;
  outcome: keyof typeof pictures;
  line: string;
  reason?: string;
  /** The last one is the main one. */
  buttons: { title: string; onPress: () => unknown }[];
  /** The buttons stand below each other, and the first one is the main one. */
  isStacked?: boolean;
  /** The one button stands in a bar at the bottom. */
  isBarred?: boolean;
  /** Below the buttons, as wide as the screen. */
  children?: ReactNode;
}

/** How something ended, why, and where to go from here. */
export function ResultPage({
  title,
  goBack,
  outcome,
  line,
  reason,
  buttons,
  isStacked,
  isBarred,
  children,
}: ResultPageProps) {
  const drawn = buttons.map((button, index) => (
    <MainButton
      key={button.title}
      {...button}
      kind={index === (isStacked ? 0 : buttons.length - 1) ? 'blue' : 'outlined'}
      style={!isStacked && !isBarred && styles.button}
    />
  ));
  return (
    <PageFrame title={title} goBack={goBack}>
      <ScrollView contentContainerStyle={children ? styles.content : styles.filled}>
        <View style={[styles.head, !children && styles.alone]}>
          <OutcomeMark outcome={outcome} />
          <Text style={styles.line}>{line}</Text>
          {reason && <Text style={styles.reason}>{reason}</Text>}
          {!isBarred && <View style={[styles.buttons, isStacked && styles.stack]}>{drawn}</View>}
        </View>
        {children}
      </ScrollView>
      {isBarred && <BottomBar>{drawn}</BottomBar>}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), paddingBottom: scaleSizeW(48) },
  head: { alignItems: 'center', padding: scaleSizeW(48), backgroundColor: colors.card },
  // With nothing below it, the outcome has the whole page.
  filled: { flexGrow: 1 },
  alone: { flexGrow: 1, paddingTop: scaleSizeW(200) },
  picture: {
    width: scaleSizeW(152),
    height: scaleSizeW(152),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(76),
  },
  line: {
    marginTop: scaleSizeW(32),
    color: colors.text,
    fontSize: scaleSizeW(40),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  reason: {
    marginTop: scaleSizeW(16),
    color: colors.caption,
    fontSize: scaleSizeW(28),
    lineHeight: scaleSizeW(42),
    textAlign: 'center',
  },
  buttons: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: scaleSizeW(24),
    marginTop: scaleSizeW(48),
  },
  stack: { flexDirection: 'column' },
  button: { flex: 1, maxWidth: scaleSizeW(400) },
});
