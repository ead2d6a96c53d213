/*
 * Draws the broadcasts from one clock value, `now`, so that the heading, the promotion, the cards
 * and the store agree within a render. Two sources move it: a tick each second for the countdowns,
 * and a timeout set for the next change. From `now` follows whether a broadcast is running, which
 * goes to the store for the tab bar.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useEverySecond } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { dispatch } from '@/store/store';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { OnAirBars } from '@/ui/video/OnAirBars';
import { Cover } from '../components/Cover';
import {
  beginText,
  headingOf,
  isPlaying,
  promotedOf,
  type SchoolLiveItem,
  timeannounce,
  timeDiff,
  untilNextTurn,
} from './live';
import { Section, Sideways } from './Section';

interface LiveListViewProps {
  list: SchoolLiveItem[];
  jmp: (live: SchoolLiveItem) => void;
  moreAction: () => void;
}

/** The course platform's broadcasts with their countdowns; it also tells the tab bar when one is on. */
export function LiveListView({ list, jmp, moreAction }: LiveListViewProps) {
  // Passed uncalled, so React calls it for the first render only.
  const [now, setNow] = useState(Date.now);
  useEverySecond(() => setNow(Date.now()));

  // `useEverySecond` rests under other tabs, where the tab bar still marks a running broadcast; this timer doesn't.
  useEffect(() => {
    // Setting `now` runs this effect again, which clears the old timeout and sets one for the turn
    // after it. With a broadcast from 10 to 30 seconds ahead, the first wakes the list for its
    // beginning and the next for its end, without any ticks between.
    const timer = setTimeout(() => setNow(Date.now()), untilNextTurn(list, now));
    return () => clearTimeout(timer);
  }, [list, now]);

  const isPlayingLive = list.some((live) => isPlaying(live, now));
  // Depends on the boolean and not on `now`, so the store hears of the first value and of changes,
  // not of each second.
  useEffect(() => {
    dispatch({ type: 'UpdateIsPlayingLive', isPlayingLive });
  }, [isPlayingLive]);

  const promoted = promotedOf(list, now);
  return (
    <Section title={headingOf(list, now)} icon="flame" more="查看更多" moreAction={moreAction}>
      {promoted && (
        <Touch
          label={`${promoted.title} ${timeannounce(promoted, now)}`}
          style={styles.promotion}
          onPress={() => jmp(promoted)}
        >
          <Cover url={promoted.promotional_image} width={702} height={292} level={1} />
        </Touch>
      )}
      <Sideways gap={16}>
        {list.map((live) => (
          <LiveCard key={live.id} live={live} now={now} onPress={() => jmp(live)} />
        ))}
      </Sideways>
    </Section>
  );
}

function LiveCard({ live, now, onPress }: { live: SchoolLiveItem; now: number; onPress: () => void }) {
  // At the very moment of `begintime` it no longer counts as ahead.
  const isAhead = live.begintime > now;
  // Type 2 has neither a countdown nor a live mark, and its pill stays '详情' whatever the time.
  const isTimed = live.type !== 2;
  // A timed broadcast changes its pill once, when it begins; after its end '查看' stays, while the
  // bars go. The pill is only a label: the whole card takes the press.
  const [text, backgroundColor] = isTimed
    ? isAhead
      ? ['预约', colors.warning]
      : ['查看', colors.danger]
    : ['详情', colors.caption];
  return (
    <Touch style={styles.card} onPress={onPress}>
      <Cover url={live.icon} width={240} height={136} radius={0}>
        {isAhead && <Text style={styles.begin}>{beginText(live)}开播</Text>}
      </Cover>
      <Text numberOfLines={2} style={styles.title}>
        {live.title}
      </Text>
      <View style={styles.foot}>
        {isTimed && isAhead && (
          <View>
            <Text style={styles.red}>{timeDiff(live, now)}</Text>
            <Text style={styles.until}>后开始</Text>
          </View>
        )}
        {isTimed && isPlaying(live, now) && (
          <>
            <OnAirBars size={22} color={colors.danger} />
            <Text style={styles.red}>直播中</Text>
          </>
        )}
        <Text style={[styles.pill, { backgroundColor }]}>{text}</Text>
      </View>
    </Touch>
  );
}

/**
 * The title is as high as two of its lines (2 × 34 = 68), so a short one doesn't shift the foot.
 * Figures of equal width keep the countdown from trembling, and the card's hidden overflow rounds
 * the corners of its square cover.
 */
const styles = StyleSheet.create({
  promotion: { alignSelf: 'center' },
  card: {
    width: scaleSizeW(240),
    height: scaleSizeW(292),
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  begin: {
    position: 'absolute',
    bottom: 0,
    paddingHorizontal: scaleSizeW(8),
    backgroundColor: 'rgba(0,0,0,0.55)',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(32),
  },
  title: {
    height: scaleSizeW(68),
    marginTop: scaleSizeW(10),
    marginHorizontal: scaleSizeW(12),
    color: colors.text,
    fontSize: scaleSizeW(24),
    lineHeight: scaleSizeW(34),
  },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6), paddingHorizontal: scaleSizeW(12) },
  red: { color: colors.danger, fontSize: scaleSizeW(20), fontWeight: '600', fontVariant: ['tabular-nums'] },
  until: { color: colors.caption, fontSize: scaleSizeW(20) },
  pill: {
    width: scaleSizeW(72),
    marginLeft: 'auto',
    borderRadius: scaleSizeW(20),
    overflow: 'hidden',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
  },
});
