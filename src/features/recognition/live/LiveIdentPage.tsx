import '@/host/permissions';
import { useRef, useState } from 'react';
import { useLockFn } from '@/core/lock';
import { hasAndroidCamera, hasAndroidGallery, showOpenSettings } from '@/core/media/permission';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { erpGoodsDetail } from '@/erp/common/api';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { useAwake } from '@/ui/useAwake';
import { NeededCategories } from '../categories';
import { recognizeAllResult } from '../pictures';
import type { PictureFile } from '../shared/useSendPicture';
import type { DetectionEntry } from '../types';
import { LiveRecognition } from './LiveRecognition';

async function readStill(found: DetectionEntry[], { path }: PictureFile) {
  const cuts = await recognizeAllResult(found, path);
  const [first, ...others] = cuts.sort((one, other) => other.confidence - one.confidence);
  const best = first?.objectsMabe?.[0];
  return first && best && NeededCategories.includes(best.identifier) ? [first, ...others] : [];
}

const mayUseCamera = async () =>
  isIOS() ? (await hostModule('RNPermissions').request?.('CAMERA')) === 'granted' : hasAndroidCamera();

/** How long a code that led nowhere isn't looked up again. */
const rest = 10000;

/** The user holds a thing before the camera to learn its style, or a stock code to open its goods item. */
export function LiveIdentPage() {
  const page = usePage();
  const [cameraPermission, setCameraPermission] = useState<boolean>();
  const [galleryPermission, setGalleryPermission] = useState(false);
  const skipped = useRef({ code: '', until: 0 });

  useAsyncEffect(async () => {
    const isAllowed = await mayUseCamera();
    const mayRead = await hasAndroidGallery();
    const asking = mayRead ? hostModule('RNFiles').askForPhotos?.() : undefined;
    await asking?.catch(() => undefined);
    setGalleryPermission(mayRead);
    // Only now, or the camera would take a thing while the user reads the question about the album.
    setCameraPermission(isAllowed);
  }, []);

  useAwake();

  async function askAgain() {
    if (await mayUseCamera()) setCameraPermission(true);
    else if (isIOS()) showOpenSettings();
  }

  const lookUp = useLockFn(async (code: string, isFree: () => boolean) => {
    if (code === skipped.current.code && Date.now() < skipped.current.until) return;
    ToastBox.show('识别到二维码，处理中...');
    const id = (await succeed(erpGoodsDetail({ stock_code: code, source: 'scan' })))?.data?.id;
    skipped.current = { code, until: Date.now() + rest };
    if (id && isFree()) swapPage(page, 'ErpGoodsDetail', { id });
  });

  return (
    <LiveRecognition
      rules={{ labels: NeededCategories, leastConfidence: isIOS() ? 0.99 : 0.75, jewelryShare: 0.2 }}
      hint="请将要识别的物体放在框内并保持背景干净，更易识别哟！"
      readStill={readStill}
      readSteady={(entry, path) => recognizeAllResult([entry], path)}
      cameraPermission={cameraPermission}
      galleryPermission={galleryPermission}
      onAskPermission={askAgain}
      onPickCode={lookUp}
    />
  );
}
