/*
 * Shows a placeholder page built entirely from the route's params. The inner `params` are printed
 * as indented JSON, which leaves out functions and undefined values, so a callback passed along
 * won't be seen there.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { PageRef } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { PageTop } from '@/ui/page/PageTop';
import { colors } from '@/ui/theme';

/** Stands in for a screen that doesn't exist yet: shows its name and what it was opened with. */
export function UnbuiltPage({ route }: PageRef['props'] & { route: { params?: { name?: string; params?: object } } }) {
  // Both levels may be missing: opened without params, the page has an empty title and no JSON
  // block.
  const { name = '', params } = route.params ?? {};
  return (
    <View style={styles.page}>
      <PageTop title={name} />
      <Text style={styles.text}>此页面即将上线</Text>
      {params && <Text style={styles.params}>{JSON.stringify(params, null, 2)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  text: { marginTop: scaleSizeW(200), textAlign: 'center', fontSize: scaleSizeW(28), color: colors.caption },
  params: { margin: scaleSizeW(40), fontSize: scaleSizeW(22), color: colors.caption },
});
