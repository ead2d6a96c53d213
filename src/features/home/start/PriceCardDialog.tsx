/*
 * Asks the user to open a membership or think again, on a card with a gradient. It is fully
 * controlled by its owner, and neither button hides it by itself.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '@/ui/dialog/Window';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CommonStyles } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

interface PriceCardDialogProps {
  visible: boolean;
  /**
   * Serves both the outlined button and the close request of `Window`, so it can't tell which of
   * them was used.
   */
  handleClose: () => void;
  /**
   * Runs alone, without `handleClose`; an owner that wants the dialog gone after confirming must
   * hide it here too.
   */
  handleConfirm: () => void;
}

/** Offers the membership to a user who wants more price checks. */
export const PriceCardDialog = ({ visible, handleClose, handleConfirm }: PriceCardDialogProps) => (
  <Window visible={visible} onRequestClose={handleClose}>
    <View style={CommonStyles.mask}>
      <LinearGradient colors={['#FFEBB2', colors.card]} style={styles.card}>
        <Icon name="crown" size={150} color="#C08A1E" strokeWidth={1.4} />
        <Text style={textStyles.title}>开通会员，畅查行情</Text>
        <View style={styles.buttons}>
          <MainButton kind="outlined" title="再想想" style={CommonStyles.flex} onPress={handleClose} />
          <MainButton title="去开通" style={CommonStyles.flex} onPress={handleConfirm} />
        </View>
      </LinearGradient>
    </View>
  </Window>
);

/**
 * The height is fixed, so `space-between` spreads icon, title and buttons over 586 − 100 − 54 =
 * 432 units. The button row stretches because the centred card would otherwise shrink it to its
 * content.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'space-between',
    width: scaleSizeW(522),
    height: scaleSizeW(586),
    paddingTop: scaleSizeW(100),
    paddingBottom: scaleSizeW(54),
    borderRadius: scaleSizeW(28),
  },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', gap: scaleSizeW(24), paddingHorizontal: scaleSizeW(36) },
});
