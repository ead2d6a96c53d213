import { StyleSheet, Text, View } from 'react-native';
import type { IdentifyStatus } from '@/core/account/session';
import { scaleSizeW } from '@/core/screen';
import { Window } from '../dialog/Window';
import { Icon, type IconName } from '../Icon';
import { useInsets } from '../page/useInsets';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface IdentifyChoiceDialog2Props {
  visible: boolean;
  statue: IdentifyStatus;
  dialogEsc: () => void;
  onTapStudent: () => void;
  onTapBus: () => void;
  /** Adds a third way in. */
  onTapInvite?: () => void;
}

const dealer = '二手奢侈品商家';
const peerNotes = [dealer, '审核中，请耐心等待', dealer, '未通过，可重新提交'];

/** Says that a function is for verified users, and offers the two verifications. Its owner hides it. */
export function IdentifyChoiceDialog2(props: IdentifyChoiceDialog2Props) {
  const { visible, statue, dialogEsc } = props;
  const { bottom } = useInsets();
  return (
    <Window visible={visible} onRequestClose={dialogEsc}>
      <View style={styles.dim}>
        <View style={[styles.sheet, { paddingBottom: bottom + scaleSizeW(32) }]}>
          <Text style={styles.title}>用户认证</Text>
          <Text style={styles.message}>{statue.alertMsg || '该功能仅对认证用户开放，完成用户认证即可获取该功能'}</Text>
          <Choice icon="graduation-cap" title="学员认证" note="商学院学员" onPress={props.onTapStudent} />
          <Choice icon="store" title="同行认证" note={peerNotes[statue.busStatue]} isBest onPress={props.onTapBus} />
          {props.onTapInvite && (
            <Choice icon="link" title="邀请码认证" note="已有同行的邀请码" onPress={props.onTapInvite} />
          )}
          <Touch label="关闭" style={styles.close} onPress={dialogEsc}>
            <Icon name="x" size={44} color={colors.caption} />
          </Touch>
        </View>
      </View>
    </Window>
  );
}

interface ChoiceProps {
  icon: IconName;
  title: string;
  note?: string;
  isBest?: boolean;
  onPress: () => void;
}

const Choice = ({ icon, title, note, isBest, onPress }: ChoiceProps) => (
  <Touch style={styles.choice} onPress={onPress}>
    <View style={styles.icon}>
      <Icon name={icon} size={44} color={colors.accent} />
    </View>
    <View style={styles.texts}>
      <View style={styles.row}>
        <Text style={styles.name}>{title}</Text>
        {isBest && <Text style={styles.best}>推荐</Text>}
      </View>
      <Text style={styles.note}>{note}</Text>
    </View>
    <Icon name="chevron-right" size={36} color={colors.caption} />
  </Touch>
);

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.mask },
  sheet: {
    paddingTop: scaleSizeW(36),
    paddingHorizontal: scaleSizeW(32),
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, textAlign: 'center' },
  message: {
    ...textStyles.label,
    marginVertical: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(40),
    lineHeight: scaleSizeW(42),
    textAlign: 'center',
  },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    marginBottom: scaleSizeW(24),
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.page,
  },
  icon: {
    width: scaleSizeW(80),
    height: scaleSizeW(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(40),
    backgroundColor: colors.accentSoft,
  },
  texts: { flex: 1, gap: scaleSizeW(6) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { color: colors.text, fontSize: scaleSizeW(30), fontWeight: '600' },
  best: {
    paddingVertical: scaleSizeW(2),
    paddingHorizontal: scaleSizeW(10),
    borderRadius: scaleSizeW(6),
    overflow: 'hidden',
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
  },
  note: textStyles.caption,
  close: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(28) },
});
