import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { GoldIcon, gold } from './shared/gold';

interface PosterProps {
  icon: IconName;
  title: string;
  text: string;
  children: ReactNode;
}

/** An offer of the membership on its dark ground. */
export const Poster = ({ icon, title, text, children }: PosterProps) => (
  <ScrollView contentContainerStyle={styles.content}>
    <View style={styles.head}>
      <Icon name={icon} size={128} color={gold.main} strokeWidth={1.2} />
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
    {children}
  </ScrollView>
);

interface PosterRowProps {
  picture: ReactNode;
  title: string;
  text: string;
  /** At its end. */
  children?: ReactNode;
}

export const PosterRow = ({ picture, title, text, children }: PosterRowProps) => (
  <View style={styles.row}>
    {picture}
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.title}>
        {title}
      </Text>
      <Text style={textStyles.caption}>{text}</Text>
    </View>
    {children}
  </View>
);

export const PosterPoints = ({ points }: { points: [IconName, title: string, text: string][] }) =>
  points.map(([icon, title, text]) => (
    <PosterRow key={title} picture={<GoldIcon name={icon} size={96} />} title={title} text={text} />
  ));

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(32) },
  head: { ...card, alignItems: 'center', gap: scaleSizeW(16), padding: scaleSizeW(48), backgroundColor: gold.dark },
  title: { ...textStyles.title, color: gold.light, fontSize: scaleSizeW(48) },
  text: { color: gold.main, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(44), textAlign: 'center' },
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  texts: { flex: 1, gap: scaleSizeW(8) },
});
