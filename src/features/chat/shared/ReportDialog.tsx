/*
 * Walks the user through a small sheet in two steps, first the report entry and then the choice of
 * a reason. The parent owns whether the sheet is visible, while the step is kept here and starts
 * over once the sheet is hidden.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Window } from '@/ui/dialog/Window';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/**
 * The texts are also the React keys of the buttons, so each must differ from the others.
 */
const reasons = ['政治敏感', '低俗色情', '攻击辱骂', '血腥暴力', '广告引流', '涉嫌诈骗', '违法信息'];

/** Offers "举报", then asks for the reason. The platform takes no reports, so nothing is sent. */
export function ReportDialog({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const [asksReason, setAsksReason] = useState(false);
  // Set after the panel style, this replaces the bottom part of its padding, while the other sides
  // keep theirs.
  const paddingBottom = useBottomGap();
  // Setting state while rendering makes React render again at once, so the next opening starts at
  // the first step. The test of asksReason ends this after one round; without it the hidden dialog
  // would render in a loop.
  if (asksReason && !visible) setAsksReason(false);

  // onClose lets the parent hide the sheet, which in turn sets the step back through the check
  // above.
  const report = () => {
    eventWithUserId('User.report');
    onClose();
    ToastBox.show('举报成功！');
  };

  return (
    <Window visible={visible} onRequestClose={onClose}>
      <View style={styles.mask}>
        <View style={[styles.panel, { paddingBottom }]}>
          {asksReason ? (
            <ReportContentDialog onChosen={report} />
          ) : (
            <Touch style={styles.entry} onPress={() => setAsksReason(true)}>
              <View style={styles.sign}>
                <Icon name="triangle-exclamation-point" size={48} color={colors.body} />
              </View>
              <Text style={textStyles.caption}>举报</Text>
            </Touch>
          )}
          <MainButton kind="white" title="取消" onPress={onClose} />
        </View>
      </View>
    </Window>
  );
}

const ReportContentDialog = ({ onChosen }: { onChosen: () => void }) => (
  <>
    <Text style={styles.title}>请选择举报原因</Text>
    <View style={styles.reasons}>
      {reasons.map((reason) => (
        <Touch key={reason} hitSlop={scaleSizeW(10)} style={styles.reason} onPress={onChosen}>
          <Text style={styles.reasonText}>{reason}</Text>
        </Touch>
      ))}
    </View>
  </>
);

/**
 * The mask pushes the panel to the bottom edge, so only its upper corners are rounded. Four
 * reasons side by side take 4 × 151 + 3 × 20 = 664 scaled units; those that don't fit wrap to the
 * next row.
 */
const styles = StyleSheet.create({
  mask: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.mask },
  panel: {
    gap: scaleSizeW(32),
    padding: scaleSizeW(40),
    borderTopLeftRadius: scaleSizeW(30),
    borderTopRightRadius: scaleSizeW(30),
    backgroundColor: colors.page,
  },
  entry: { alignSelf: 'flex-start', alignItems: 'center', gap: scaleSizeW(12) },
  sign: { padding: scaleSizeW(24), borderRadius: scaleSizeW(24), backgroundColor: colors.card },
  title: { ...textStyles.title, textAlign: 'center' },
  reasons: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(20), marginBottom: scaleSizeW(24) },
  reason: {
    width: scaleSizeW(151),
    height: scaleSizeW(60),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(30),
    backgroundColor: colors.card,
  },
  reasonText: { color: colors.body, fontSize: scaleSizeW(26) },
});
