import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { buildSettings } from '@/core/config';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { isIOS, scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { FormCard } from '@/ui/form/FormCard';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { LinkRow } from '../settings/LinkRow';

/** The app's versions, its registration and its agreements. */
export default function AboutPage() {
  const [[appVersion, busVersion], setVersions] = useState<string[]>(['1.0.0', '1.0.0']);
  useEffect(() => {
    hostModule(isIOS() ? 'RNVersionHelper' : 'RNToolsManager').fetchAppVersion?.((...versions: string[]) =>
      setVersions(versions),
    );
  }, []);
  return (
    <PageFrame title="关于">
      <ImageCustom url={buildSettings.brandLogo} label="Velquor" resizeMode="contain" style={styles.logo} />
      <FormCard>
        <LinkRow title="App版本" value={appVersion} />
        <LinkRow title="业务版本" value={busVersion} />
        <LinkRow title="app备案号" value={buildSettings.registrationNumber} />
        <LinkRow title="用户协议" value="请阅读" onPress={SkipHelper.toUserRule} />
        <LinkRow title="隐私协议" value="请阅读" onPress={SkipHelper.toSecretRule} />
      </FormCard>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  logo: {
    width: scaleSizeW(200),
    height: scaleSizeW(200),
    alignSelf: 'center',
    marginTop: scaleSizeW(80),
    marginBottom: scaleSizeW(56),
    borderRadius: scaleSizeW(40),
  },
});
