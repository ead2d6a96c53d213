/*
 * Draws a card about the member discount that opens the membership page wherever it is tapped. The
 * wording and the mark at its right end both follow `is_member`, but they treat an unknown value
 * differently.
 */
import { StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';

/**
 * Text and icons on the card; the label at the right swaps the pair and sets `ground` on this.
 */
const gold = '#F3D9A4';
const ground = '#3A3128';

/** Says what members save on care and leads to the membership, also while nobody knows whether the user is one. */
export function VipCard({ memberDetail }: { memberDetail?: { is_member?: number } }) {
  const page = usePage();
  // Undefined until known. The text then is the general offer, as for 0, but the label to join
  // needs exactly 0, so a member isn't asked to join while the data is still on its way.
  const is_member = memberDetail?.is_member;
  return (
    <Touch style={styles.card} onPress={() => skipPage(page, 'OpenVip', { from: 'conservation' })}>
      <Icon name="crown" size={40} color={gold} />
      <Text style={styles.text}>
        {is_member ? '您已开通Velquor会员，全场养护项目9折' : 'Velquor会员享全场养护项目9折'}
      </Text>
      {is_member === 0 ? (
        <Text style={styles.open}>立即开通</Text>
      ) : (
        <Icon name="chevron-right" size={28} color={gold} />
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), backgroundColor: ground },
  text: { flex: 1, color: gold, fontSize: scaleSizeW(26) },
  open: {
    overflow: 'hidden',
    // The card is as high without it.
    marginVertical: -scaleSizeW(8),
    paddingHorizontal: scaleSizeW(20),
    paddingVertical: scaleSizeW(8),
    borderRadius: scaleSizeW(24),
    backgroundColor: gold,
    color: ground,
    fontSize: scaleSizeW(24),
    fontWeight: 'bold',
  },
});
