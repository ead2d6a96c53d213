/*
 * Lays the customer service chat over the current screen in a window whose visibility the parent
 * controls. The chat is loaded lazily inside a boundary, and a failure there closes the sheet
 * through the same onClose as the cross. The sheet also asks to be closed when its screen loses
 * focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { Suspense, useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lazy } from '@/core/navigation/lazy';
import { scaleSizeW } from '@/core/screen';
import { Window } from '@/ui/dialog/Window';
import { Icon } from '@/ui/Icon';
import { Boundary } from '@/ui/page/Boundary';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { namedOrder } from '../service/namedOrder';
import { ReportEntry } from '../service/ReportEntry';
import type { ServiceParams } from '../types';

/**
 * Loaded when it is first rendered, so screens that merely include the dialog don't pull in the
 * chat code. Suspense has no fallback, so the panel is empty below its head until then.
 */
const CustomerServiceView = lazy(() => import('../service/CustomerServiceView'));

interface ServiceDialogProps extends Omit<ServiceParams, 'type'> {
  visible: boolean;
  /** Called when the user closes the sheet, or another screen comes to the front. */
  onClose: () => void;
}

/** Customer service as a sheet over the screen. */
export function ServiceDialog({ visible, onClose, orderInfo, ...service }: ServiceDialogProps) {
  // useIsFocused stands on the left so that it runs on each render; behind visible && it would be
  // skipped while the sheet is hidden, which breaks the rules of hooks.
  const isCovered = !useIsFocused() && visible;
  // Lets the effect call the newest onClose without depending on it, so a parent that passes a new
  // function on each render doesn't set it off again.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isCovered) close();
  }, [isCovered]);

  return (
    <Window visible={visible} onRequestClose={onClose}>
      <View style={styles.mask}>
        <View style={styles.above} />
        <View style={styles.panel}>
          <View style={styles.head}>
            <Text style={styles.title}>Velquor服务专家</Text>
            <ReportEntry />
            <Touch label="关闭客服" hitSlop={scaleSizeW(20)} onPress={onClose}>
              <Icon name="x" />
            </Touch>
          </View>
          <Boundary onFailed={onClose}>
            <Suspense>
              <CustomerServiceView {...service} orderInfo={namedOrder(orderInfo)} />
            </Suspense>
          </Boundary>
        </View>
      </View>
    </Window>
  );
}

/**
 * The title spans the whole head, so it is centred whatever buttons stand at the right. With 1182
 * units of height both parts get their basis of 382 and 800; with 900 the free part shrinks to
 * 100, and with more the panel grows.
 */
const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: colors.mask },
  // The free part above the sheet shrinks when the keyboard takes room from the chat.
  above: { flexBasis: scaleSizeW(382), flexShrink: 1 },
  panel: {
    flexGrow: 1,
    flexBasis: scaleSizeW(800),
    maxHeight: '100%',
    borderTopLeftRadius: scaleSizeW(40),
    borderTopRightRadius: scaleSizeW(40),
    backgroundColor: colors.card,
    overflow: 'hidden',
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: scaleSizeW(40),
    height: scaleSizeW(106),
    paddingHorizontal: scaleSizeW(32),
  },
  title: {
    ...textStyles.title,
    position: 'absolute',
    right: 0,
    left: 0,
    fontSize: scaleSizeW(36),
    textAlign: 'center',
  },
});
