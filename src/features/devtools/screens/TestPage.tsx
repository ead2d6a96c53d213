import { ScrollView, StyleSheet } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { PageFrame } from '@/ui/page/PageFrame';
import { Buttons } from '../components/Buttons';
import { pages } from '../pages';

/** The index of all screens for developers. */
export default function TestPage() {
  const page = usePage();
  return (
    <PageFrame title="开发者页面">
      <ScrollView contentContainerStyle={styles.page}>
        {Object.entries<Record<string, RouteName>>(pages).map(([title, routes]) => (
          <Buttons
            key={title}
            title={title}
            names={Object.keys(routes)}
            onPress={(name) => skipPage(page, routes[name] as RouteName)}
          />
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ page: { gap: scaleSizeW(24), padding: scaleSizeW(24) } });
