import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '../dialog/Overlay';
import { Icon } from '../Icon';
import { MainButton } from '../MainButton';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';
import {
  checkNotification,
  saveShowNotifyAlert,
  shouldShowNotifyAlert,
  toNotificationSetting,
} from './notifyPermission';

/** `isDue` while notifications are off and no prompt was dismissed today or, by `close`, during this visit. */
export function usePushPrompt() {
  const [pushstatus, setPushStatus] = useState(true);
  const [shouldshownotify, setShouldShow] = useState(false);
  const [maskclose, setClosed] = useState(false);
  useEffect(() => {
    checkNotification(setPushStatus);
    shouldShowNotifyAlert().then(setShouldShow);
  }, []);
  return { isDue: !pushstatus && shouldshownotify && !maskclose, close: () => setClosed(true) };
}

/** The sheet over a page that invites the user to switch notifications on. */
export function PushPriviledgeView({ dismissAction }: { dismissAction?: () => void }) {
  const enable = () => {
    toNotificationSetting();
    dismissAction?.();
  };
  return (
    <Overlay isFirm style={styles.dim} onClose={() => dismissAction?.()}>
      <View style={styles.sheet}>
        <View style={styles.row}>
          <Text style={styles.title}>开启Velquor通知权限</Text>
          <Touch label="关闭" hitSlop={scaleSizeW(20)} onPress={() => dismissAction?.()}>
            <Icon name="x" color={colors.caption} />
          </Touch>
        </View>
        <Text style={styles.line}>第一时间接收同行贸易提醒和其他重要消息</Text>
        <View style={styles.drawing}>
          <Icon name="bell-ring" size={140} color={colors.accent} strokeWidth={1.4} />
          <View style={[styles.row, styles.setting]}>
            <Text style={textStyles.value}>允许通知</Text>
            <View style={styles.track}>
              <View style={styles.knob} />
            </View>
          </View>
        </View>
        <MainButton title="去开启" onPress={enable} />
      </View>
    </Overlay>
  );
}

/** The bar over the lower end of the message centre; it knows by itself when to show. */
export function PushBar() {
  const { isDue, close } = usePushPrompt();
  if (!isDue) return null;
  const closeAfter = (action: () => void) => () => {
    action();
    close();
  };
  return (
    <View style={[styles.row, styles.bar]}>
      <Icon name="circle-exclamation-point" size={30} color={colors.warning} />
      <Text style={styles.barText}>打开通知，及时接收同行贸易提醒！</Text>
      <Touch hitSlop={scaleSizeW(12)} style={styles.pill} onPress={closeAfter(toNotificationSetting)}>
        <Text style={styles.pillText}>去开启</Text>
      </Touch>
      <Touch label="关闭" hitSlop={scaleSizeW(20)} onPress={closeAfter(saveShowNotifyAlert)}>
        <Icon name="x" size={24} color={colors.text} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  dim: { justifyContent: 'flex-end' },
  sheet: {
    paddingVertical: scaleSizeW(48),
    paddingHorizontal: scaleSizeW(62),
    borderTopLeftRadius: scaleSizeW(40),
    borderTopRightRadius: scaleSizeW(40),
    backgroundColor: colors.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...textStyles.title, fontSize: scaleSizeW(36) },
  line: { marginTop: scaleSizeW(12), color: colors.caption, fontSize: scaleSizeW(26) },
  drawing: {
    alignItems: 'center',
    justifyContent: 'space-evenly',
    height: scaleSizeW(434),
    marginVertical: scaleSizeW(32),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.accentSoft,
  },
  setting: {
    width: scaleSizeW(500),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  track: {
    alignItems: 'flex-end',
    width: scaleSizeW(92),
    padding: scaleSizeW(4),
    borderRadius: scaleSizeW(26),
    backgroundColor: colors.green,
  },
  knob: { width: scaleSizeW(44), height: scaleSizeW(44), borderRadius: scaleSizeW(22), backgroundColor: colors.card },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: scaleSizeW(58),
    left: 0,
    gap: scaleSizeW(20),
    height: scaleSizeW(68),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: '#FFF8E1',
  },
  barText: { flex: 1, color: colors.warning, fontSize: scaleSizeW(24), fontWeight: 'bold' },
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(104),
    height: scaleSizeW(44),
    borderRadius: scaleSizeW(22),
    backgroundColor: colors.warning,
  },
  pillText: { color: colors.inverse, fontSize: scaleSizeW(22) },
});
