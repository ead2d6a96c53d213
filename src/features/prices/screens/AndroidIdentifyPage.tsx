/*
 * Shows the host's own photo view where there is one, and otherwise the app's viewfinder. Either
 * way the photo's address ends in `handOver`, which calls the function given in the route: the
 * native view reports it by an event, the viewfinder by `onChange`.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { AndroidPhotoView } from '@/host/photoView';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles } from '@/ui/styles';
import { Viewfinder } from '../photo/Viewfinder';

/** Takes the photo for a recognition on older Android phones and hands its address to the screen that asked. */
export default function AndroidIdentifyPage({ route }: ScreenProps<'AndroidIdentifyPage'>) {
  const { token, fetchData } = route.params ?? {};
  const page = usePage();
  // An empty address is ignored. The caller expects a list, so a single photo is wrapped as one
  // entry with the key `image`.
  const handOver = (image?: string) => image && fetchData?.([{ image }]);

  // Effect events see the latest props when they are called, so the effects below can subscribe
  // once, with empty dependencies, and still use the current `fetchData` and page.
  const onImageResult = useEffectEvent(handOver);
  const onBack = useEffectEvent(() => closePage(page));
  // What `on` returns becomes the effect's cleanup, so the arrow function must keep returning it;
  // otherwise the listener would outlive the screen.
  useEffect(() => nativeEmitter.on('onImageResult', onImageResult), []);
  useEffect(() => nativeEmitter.on('goBack', onBack), []);

  return AndroidPhotoView ? (
    <View style={CommonStyles.safe_container}>
      <AndroidPhotoView token={token} />
    </View>
  ) : (
    <PageFrame title="拍照识款">
      <Viewfinder hint="请拍摄商品正面，背景尽量干净" onChange={handOver} />
    </PageFrame>
  );
}
