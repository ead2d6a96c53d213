import { ScrollView, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { HtmlView } from '@/ui/html/HtmlView';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { getCommunityRules } from '../api';

/** What may and may not be posted. */
export default function CommunityRules() {
  const rules = useRecord({ ask: () => getCommunityRules(), blank: {} });
  return (
    <PageFrame title="Velquor社区规范">
      <RecordView record={rules}>
        {({ detail }) => (
          <ScrollView style={styles.page} contentContainerStyle={styles.text}>
            <HtmlView value={detail ?? ''} stylesheet={{ p: styles.paragraph }} />
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  text: { padding: 16 },
  paragraph: { color: colors.text, fontSize: scaleSizeW(32), lineHeight: scaleSizeW(48) },
});
