import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { versionAsText } from '@/core/format/version';
import { dataOf } from '@/core/request/outcome';
import { StorageUtil } from '@/core/storage';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { chooseCamera } from '../api';
import { LiveIdentPage } from '../live/LiveIdentPage';
import { PhotoRecognition } from '../photo/PhotoRecognition';

/** Behind the scan button: the live camera, or on later Android versions the one for photos, which leads to it. */
export default function CombinedCameraView() {
  // Neither camera starts before the version is known, as each asks for permissions.
  const [old, setOld] = useState<boolean>();
  useEffect(() => {
    const tools = hostModule('RNToolsManager');
    if (isIOS() || !tools.fetchAppVersion) setOld(false);
    else tools.fetchAppVersion((version: string) => setOld(versionAsText(version, '1.2.0') > 0));
  }, []);

  function exchangeBlock() {
    setOld(false);
    StorageUtil.save('useLiveCamera', true);
    dataOf(chooseCamera({ is_new_ai: 1 }));
  }

  if (old === undefined) return <View />;
  return old ? <PhotoRecognition exchangeBlock={exchangeBlock} /> : <LiveIdentPage />;
}
