/*
 * Shows a post's zone as a small chip and opens that zone's page on a tap. The tap also sends a
 * user action to the server, independently of the navigation. The chip can be disabled, which
 * leaves it as a plain label.
 */
import { StyleSheet, Text } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { getUserOtherAction } from '../api';
import type { CommunityPost } from '../types';

/** The zone of a post; a tap enters it. */
export function ZoneChip({ post, disabled }: { post: CommunityPost; disabled?: boolean }) {
  const page = usePage();
  const { category_id } = post;
  // Reports first and does not await the reply, so a slow request can't delay the page. The report
  // is sent even when category_id is missing, but then no page opens.
  const enter = () => {
    dataOf(getUserOtherAction({ type: 12, category_id }));
    if (category_id) openPage(page, 'Community', { id: category_id });
  };
  // The hit slop widens the touch area beyond the 48 unit height. The name falls back from the
  // post's own field to the nested category, and then to '-'.
  return (
    <Touch disabled={disabled} hitSlop={scaleSizeW(16)} style={styles.zone} onPress={() => OnceTap(enter)}>
      <Icon name="hash" size={24} color={zoneBlue} strokeWidth={2.4} />
      <Text numberOfLines={1} style={styles.zoneName}>
        {post.category_name || post.category?.name || '-'}
      </Text>
    </Touch>
  );
}

/**
 * Must stand above the styles, which read it while the module loads. The component may use it from
 * above, since it renders only later.
 */
const zoneBlue = '#2F5497';

const styles = StyleSheet.create({
  zone: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: scaleSizeW(4),
    height: scaleSizeW(48),
    paddingHorizontal: scaleSizeW(16),
    borderRadius: scaleSizeW(24),
    backgroundColor: '#EEF3FB',
  },
  zoneName: { maxWidth: scaleSizeW(172), color: zoneBlue, fontSize: scaleSizeW(22), fontWeight: 'bold' },
});
