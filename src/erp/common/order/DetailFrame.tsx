/*
 * Lays out the screen of a single order: a header with an optional remove button, then whatever
 * the screen passes in, all inside a view that makes room for the keyboard. The other exports are
 * pieces for that content, namely the order's state with its number, titled cards and the padding
 * for a scroll view. None of them holds state; a tap on the number copies it with a toast text.
 */
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, Text, View } from 'react-native';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { copyText } from '@/ui/share/link';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { BgPageTop } from '../header/BgPageTop';

/**
 * `DetailFrame` takes `goBack` under the name `leave`, because the default has to reach the
 * imported function of the same name. Without the renaming the default would call itself.
 */
interface DetailFrameProps {
  title: string;
  /** What the arrow does; left out, it closes the screen. */
  goBack?: () => void;
  /** At the right of the header. */
  remove?: { text: string; onPress: () => void };
  /**
   * Placed straight below the header and not wrapped in a scroll view, so a screen with long
   * content brings its own.
   */
  children: ReactNode;
}

/** A screen about one order, under the workbench's blue header. */
export const DetailFrame = ({ title, goBack: leave = () => goBack(), remove, children }: DetailFrameProps) => (
  <KeyboardAvoidingView behavior="padding" style={CommonStyles.container_f7f8fa}>
    <BgPageTop
      animated
      title={title}
      goBack={leave}
      renderRight={
        remove && (
          <Touch hitSlop={scaleSizeW(22)} style={styles.row} onPress={remove.onPress}>
            <Icon name="trash" size={30} color={colors.inverse} />
            <Text style={styles.white}>{remove.text}</Text>
          </Touch>
        )
      }
    />
    {children}
  </KeyboardAvoidingView>
);

/** The state in large letters, over the number, which a tap copies. */
export const StateBlock = ({ state, tag, number }: { state: string; tag?: string; number: string }) => (
  <View style={styles.block}>
    <View style={styles.row}>
      <Text style={styles.state}>{state}</Text>
      <Tag text={tag} />
    </View>
    <Touch
      label={`复制单号 ${number}`}
      hitSlop={scaleSizeW(20)}
      style={styles.row}
      onPress={() => copyText(number, '复制成功')}
    >
      <Text style={styles.white}>{number}</Text>
      <Icon name="copy" size={26} color={colors.inverse} />
    </Touch>
  </View>
);

/** A card of `FactRow`s. */
export const FactCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <SectionTitle title={title} style={styles.title} />
    {children}
  </View>
);

/** For the content of the screen's `ScrollView`. */
export const scrolledCards = { paddingBottom: scaleSizeW(40) };

/**
 * `row` serves the remove button, the state with its tag, and the number alike, so a change to it
 * shows in all three. In `card` the bottom padding stands after the spread so that it wins over
 * one from there.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
  white: { color: colors.inverse, fontSize: scaleSizeW(26) },
  block: {
    alignItems: 'flex-start',
    gap: scaleSizeW(8),
    paddingTop: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(48),
  },
  state: { color: colors.inverse, fontSize: scaleSizeW(44), fontWeight: 'bold' },
  card: { ...card, paddingBottom: scaleSizeW(12) },
  title: { marginBottom: scaleSizeW(8) },
});
