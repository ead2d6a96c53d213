/*
 * Stands in for a room whose record isn't there, whether it is loading, has failed or came back
 * without a broadcast. It reads only the state of the record and not its content, so a record of
 * any type fits.
 */
import { StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useClearOfToasts } from '@/ui/dialog/toastRoom';
import { MainButton } from '@/ui/MainButton';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { OnAirBars } from '@/ui/video/OnAirBars';
import { dark, darkText } from './dark';
import { TopBar } from './TopBar';

/** A room that hasn't loaded: the way out, and after a failure another try. */
export function RoomWait({ record }: { record: Pick<LoadedRecord<unknown>, 'loading' | 'failure' | 'reload'> }) {
  const page = usePage();
  // `loading` is tested first and so wins over a failure that still stands. `||` also replaces an
  // empty failure text with the general wording.
  return (
    <View style={styles.page}>
      <TopBar onClose={() => closePage(page)} />
      <View style={styles.middle}>
        {record.loading ? (
          <OnAirBars size={56} color={dark.faint} />
        ) : record.failure ? (
          <Failure text={record.failure.text || '加载失败，请检查网络后重试'} onRetry={record.reload} />
        ) : (
          <Text style={darkText.value}>暂无直播</Text>
        )}
      </View>
    </View>
  );
}

/**
 * A component of its own, so that its hook runs only while a failure is on screen.
 */
function Failure({ text, onRetry }: { text: string; onRetry: () => unknown }) {
  useClearOfToasts(text);
  return (
    <>
      <Text style={darkText.value}>{text}</Text>
      <MainButton isSmall title="重新加载" onPress={onRetry} />
    </>
  );
}

/**
 * The bottom padding of 108 lifts the centred content by half of that, 54 units.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: dark.ground },
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(24),
    paddingBottom: scaleSizeW(108),
  },
});
