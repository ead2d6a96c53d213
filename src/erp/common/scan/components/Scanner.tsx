import '@/host/permissions';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Vibration, View } from 'react-native';
import { hasAndroidCamera } from '@/core/media/permission';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';
import { CodeScanView } from '@/host/scanner';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { PermissionNoView } from './PermissionNoView';
import { ScanFrame } from './ScanFrame';
import { WithoutCamera } from './WithoutCamera';

interface ScannerProps {
  /** Says what to scan, and while the code is worked on, that it is. */
  tip?: string;
  /** Hears the first code only. */
  onRead: (code: string) => unknown;
  /** Listens again once `onRead` has settled. */
  goesOn?: boolean;
}

/** A whole screen that looks for a code through the camera. */
export function Scanner({ tip, onRead, goesOn }: ScannerProps) {
  const page = usePage();
  const { top } = useInsets();
  const [camera, setCamera] = useState<'asked' | 'open' | 'refused' | 'missing'>('asked');
  const [hasCode, setHasCode] = useState(false);
  const held = useRef('');

  const open = useEffectEvent(async () => {
    if (isANDROID()) return (await hasAndroidCamera()) ? setCamera('open') : closePage(page);
    setCamera((await hostModule('RNPermissions').request?.('CAMERA')) === 'granted' ? 'open' : 'refused');
  });
  useEffect(() => {
    // Android asks for the camera in a window, and the screen has to stand before that can open.
    const timer = setTimeout(() => open(), isANDROID() ? 300 : 0);
    return () => clearTimeout(timer);
  }, []);

  const read = async (text: string) => {
    // The camera may tell a code several times before the screen is drawn again.
    if (held.current || !text) return;
    held.current = text;
    setHasCode(true);
    Vibration.vibrate();
    await onRead(text);
    if (!goesOn) return;
    held.current = '';
    setHasCode(false);
  };

  return (
    <View style={styles.screen}>
      {camera === 'asked' && <ScanFrame isResting />}
      {camera === 'open' && (
        <>
          <CodeScanView onBarCodeRead={({ data }) => read(data)} onMissing={() => setCamera('missing')} />
          <ScanFrame tip={tip && hasCode ? '识别中...' : tip} isResting={hasCode} />
        </>
      )}
      {camera === 'refused' && <PermissionNoView msg="相机权限" />}
      {camera === 'missing' && <WithoutCamera onRead={read} />}
      <Touch label="返回" style={[styles.back, { top }]} onPress={() => closePage(page)}>
        <Icon name="chevron-left" size={52} color={colors.inverse} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', overflow: 'hidden', backgroundColor: '#000000' },
  back: {
    position: 'absolute',
    left: 0,
    width: scaleSizeW(110),
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
