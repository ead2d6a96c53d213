import { useState } from 'react';
import { ScrollView } from 'react-native';
import { SessionStore } from '@/core/account/session';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RealCategoryModal } from '../home/components/RealCategoryModal';
import { identPicture } from '../shared/pictures';

const picture = { width: scaleSizeW(750), height: scaleSizeW(8793) };

/** Introduces the Quor testing service, and begins its order. */
export default function QORealIdentityADView({ route }: ScreenProps<'QORealIdentityADView'>) {
  const [isChoosing, setChoosing] = useState(false);
  const choose = async () => {
    if (await SessionStore.isBoss()) setChoosing(true);
    else ToastBox.show('员工账号暂无此功能权限');
  };
  useAsyncEffect(async () => {
    if (route.params?.show) await choose();
  }, []);
  return (
    <PageFrame title="Quor检测">
      <ScrollView showsVerticalScrollIndicator={false}>
        <ImageCustom url={identPicture('quor')} label="Quor检测服务介绍" style={picture} />
      </ScrollView>
      <BottomBar>
        <MainButton title="我要检测" onPress={choose} />
      </BottomBar>
      <RealCategoryModal visible={isChoosing} onClose={() => setChoosing(false)} />
    </PageFrame>
  );
}
