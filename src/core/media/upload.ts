import { keepAwake } from '@/host/keepAwake';
import '@/host/objectStorage';
import { hostModule } from '@/host/hostModule';
import type { PickedMedia } from '@/host/pickers';
import { getStsNoToken, getStsToken } from '../api';
import { AppConfig } from '../config';
import { dataOf } from '../request/outcome';
import { randomText } from '../request/signature';
import { holdSpinner } from '../request/spinner';
import { LogUtil } from '../storage';
import { ToastBox } from '../toast';
import { type CompressConfig, imageCompress } from './compress';
import { type OpenFile, partsWithoutPosition } from './position';
import { allSize, hideUploadLoading, showUploadLoading } from './progress';
import { getSize } from './size';

/** A picked record, or what a camera view tells about its picture. */
export interface UploadItem {
  path: string;
  mime: string;
  /** In bytes. */
  size: number;
}

interface UploadExtra {
  /** The folder in place of "app/image/". */
  ossPath?: string;
  /** Whether the form is closed: then the file under way is the last one, and its failure isn't told any more. */
  isLeft?: () => boolean;
}

interface UploadJob {
  /** 1: one item; else a list. */
  type: number;
  bucketName: string;
  image: UploadItem | UploadItem[];
  cdnUrl: string;
  single?: boolean;
  /** Lifts the limit of 20 MB. */
  isSize?: boolean;
  extra?: UploadExtra;
  /** Hears the address of each file as soon as it is there, also when the batch breaks off later. */
  onStored?: (url: string) => void;
}

const storage = () => hostModule('AliyunOSS');
const patience = { maxRetryCount: 3, timeoutIntervalForRequest: 30, timeoutIntervalForResource: 86400 };

const openStorage = (endpoint: typeof getStsToken) => async (loading?: boolean) => {
  const { credentials, aliyun_oss_endpoint } = (await dataOf(endpoint({ loading }))) ?? {};
  if (!credentials) return false;
  const { SecurityToken, AccessKeyId, AccessKeySecret } = credentials;
  const keys = [SecurityToken, AccessKeyId, AccessKeySecret];
  // If the storage refuses them, the upload that follows tells.
  await Promise.resolve(storage().initWithSecurityToken?.(...keys, aliyun_oss_endpoint, patience)).catch(LogUtil.e);
  return true;
};

/** Opens the object storage to this phone for a while, if the server lets it; forms call it when they open. */
export const getAliyunOSSToken = openStorage(getStsToken);
/** Opens the object storage to somebody who isn't logged in. */
export const getAliyunOSSNoToken = openStorage(getStsNoToken);

let lastTime = 0;

/** Keys of one batch: "app/image/202435/1709600000000Ab3dE.jpg". */
function makeKeys(folder: string) {
  const now = new Date();
  const date = `${now.getFullYear()}${now.getMonth() + 1}${now.getDate()}`;
  const random = randomText(5);
  return (extension: string) => {
    // Each key holds the time, and two files of one millisecond must not get the same key.
    lastTime = Math.max(Date.now(), lastTime + 1);
    return `${folder}${date}/${lastTime}${random}.${extension}`;
  };
}

const extensionOf = (mime: string) => mime.split('/')[1] ?? '';

/** Every upload passes here. Anybody may download the file, so it mustn't tell where its owner lives. */
async function store(bucketName: string, key: string, { path, mime }: UploadItem): Promise<boolean> {
  // Camera views tell only "/jpeg".
  const type = /^(image|video)\//.test(mime) ? mime : `image/${extensionOf(mime)}`;
  const files = hostModule('RNFiles');
  const isVideo = type.startsWith('video/');
  const copy: string | undefined = await files.changed?.(path, (file: OpenFile) => partsWithoutPosition(file, isVideo));
  try {
    return Boolean(await storage().upload?.(bucketName, key, copy ?? path, type));
  } finally {
    if (copy) await files.remove?.(copy);
  }
}

const failed = '上传失败，请重试';
const isTooLarge = ({ size }: UploadItem) => size / 1024000 > 20;

/** `isWhole`: the batch counts for the overlay, stops at a file that is too large, and gives nothing once it is ended. */
async function uploadBatch(job: UploadJob, isWhole: boolean): Promise<string[] | false | undefined> {
  const { bucketName, image, cdnUrl, isSize, extra, onStored } = job;
  const urls: string[] = [];
  const tellFailure = () => extra?.isLeft?.() || ToastBox.show(failed);
  try {
    const items = [image].flat();
    const fits = (item: UploadItem) => isSize || !isTooLarge(item);
    const nextKey = makeKeys(extra?.ossPath || 'app/image/');
    if (isWhole) allSize.num = items.filter(fits).reduce((sum, { size }) => sum + size, 0);
    for (const item of items) {
      if (!fits(item)) {
        ToastBox.show('图片过大，请重新选择图片');
        if (isWhole) break;
        continue;
      }
      const key = nextKey(extensionOf(item.mime));
      if (!(await store(bucketName, key, item))) {
        if (isWhole) allSize.num = 0;
        tellFailure();
        return false;
      }
      urls.push(cdnUrl + key);
      onStored?.(cdnUrl + key);
      if (extra?.isLeft?.()) break;
    }
  } catch {
    tellFailure();
    return undefined;
  }
  if (!isWhole) return urls;
  return urls.length > 0 && !extra?.isLeft?.() ? urls : false;
}

/**
 * Sends pictures to the object storage, one after the other: their public addresses, without those that were too
 * large or not sent any more when the user closed the form. False or nothing after a failure, which has been told.
 */
export const ossUpload = (
  type: number,
  bucketName: string,
  image: UploadItem | UploadItem[],
  cdnUrl: string,
  single?: boolean,
  isSize?: boolean,
  extra?: UploadExtra,
) => uploadBatch({ type, bucketName, image, cdnUrl, single, isSize, extra }, false);

export const newOssUpload = (job: UploadJob) => uploadBatch(job, true);

/** Sends one video: its public address, or none after a failure, which has been told. The first argument isn't read. */
export async function ossUploadVideo(
  _type: unknown,
  bucketName: string,
  image: UploadItem,
  cdnUrl: string,
  extra?: UploadExtra,
) {
  const job = { type: 1, bucketName, image, cdnUrl, isSize: true, extra: { ...extra, ossPath: 'app/video/' } };
  return (await uploadBatch(job, false)) || [];
}

/** Sends a poster or another captured view: its public address, "" when the storage refuses it. */
export async function uploadCropImag(path: string): Promise<string> {
  const key = makeKeys('app/share-image/')('jpg');
  const isStored = await store(AppConfig.bucket, key, { path, mime: 'image/jpeg', size: 0 });
  return isStored ? AppConfig.cdnUrl + key : '';
}

/** Works out the size in which a picture goes up: its longer side within the limitation. */
async function measure(item: UploadItem, { limitation }: CompressConfig): Promise<PickedMedia> {
  const { width, height } = await getSize(item.path);
  const scale = limitation ? Math.min(1, limitation / Math.max(width, height)) : 1;
  // Unrounded, the longer side may fall a hair under the limitation, and the picture would count as small.
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  return { ...item, width: scaled(width), height: scaled(height) };
}

async function reduce(items: UploadItem[], config: CompressConfig) {
  const releaseSpinner = holdSpinner();
  try {
    return await imageCompress(await Promise.all(items.map((item) => measure(item, config))), config);
  } finally {
    releaseSpinner();
  }
}

interface BatchUpload {
  item: UploadJob;
  compressConfig?: CompressConfig | false;
  /** Shows the progress over the whole app and keeps the screen on. */
  boolUploadLoading?: boolean;
}

/** Makes pictures smaller where asked, then sends them; rejects with "取消上传" when no address came back. */
export async function aliyunOssUpload({ item, compressConfig, boolUploadLoading }: BatchUpload): Promise<string[]> {
  const isLeft = () => item.extra?.isLeft?.();
  const image = compressConfig ? await reduce([item.image].flat(), compressConfig) : item.image;
  if (isLeft()) throw '取消上传';
  if (boolUploadLoading) {
    keepAwake('upload', true);
    showUploadLoading();
  }
  const urls = await newOssUpload({ ...item, image });
  if (boolUploadLoading) keepAwake('upload', false);
  // The box has gone with the form. One that shows now is that of the next.
  if (!isLeft()) hideUploadLoading();
  if (!urls) throw '取消上传';
  return urls;
}
