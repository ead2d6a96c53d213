/*
 * Draws a page with a title, a button that ends the session and a list of screen names, where a
 * press on a row hands its name to `goPage`. The names come from the route table, so a screen
 * registered there appears without a change here. Rows pass no params, so a screen that needs some
 * is opened without them.
 */
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { endSession } from '@/core/account/account';
import { isDebug } from '@/core/config';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { screens } from './routes';

/**
 * A route whose `dev` is set is listed in debug mode only. The table's own key order is kept, and
 * each name is unique as an object key, so it can serve as the row's key.
 */
const names = () => Object.keys(screens).filter((name) => isDebug || !screens[name]?.dev);

/** Fills a tab until its own screen is built: every screen that exists, by name. */
export function ScreenList({ title }: { title: string }) {
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <Text style={styles.title}>{title}</Text>
        <Touch style={styles.leave} onPress={() => endSession('settings')}>
          <Text style={styles.name}>退出登录</Text>
        </Touch>
      </View>
      <FlatList
        data={names()}
        keyExtractor={(name) => name}
        renderItem={({ item }) => (
          <Touch style={styles.row} onPress={() => goPage(item)}>
            <Text style={styles.name}>{item}</Text>
          </Touch>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page, paddingTop: scaleSizeW(88) },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  leave: { padding: scaleSizeW(24) },
  title: { margin: scaleSizeW(24), fontSize: scaleSizeW(40), fontWeight: 'bold', color: colors.text },
  row: { marginHorizontal: scaleSizeW(24), marginBottom: 1, backgroundColor: colors.card, padding: scaleSizeW(28) },
  name: textStyles.value,
});
