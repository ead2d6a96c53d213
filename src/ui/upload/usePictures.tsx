import { type Ref, useEffect, useRef, useState } from 'react';
import { AppConfig } from '@/core/config';
import { type Picked, type Source, uploadCropImagP } from '@/core/media/picker';
import { ToastBox } from '@/core/toast';
import { useSheetInput } from '../dialog/besideInputs';
import { useEntry } from '../form/entries';
import { ActionSheet, type ActionSheetRef } from '../sheet/ActionSheet';
import { useLatest } from '../useLatest';
import { useUploader } from './useUploader';

interface PicturesOptions {
  /** The pictures at the start. */
  start?: string[];
  /** For owners that hold the list themselves. */
  value?: string[];
  /** Hears the whole list after every upload and every removal. */
  onChange?: (urls: string[]) => void;
  /** Texts of the sheet for cancel, camera and album. */
  ways?: string[];
  /** Pictures come only from here, and the sheet doesn't ask. */
  source?: Source;
  /** Takes or picks pictures; `left` more fit into the list. */
  pick?: (source: Source, onPicked: (picked: Picked) => Promise<void>, left: number) => unknown;
  /** "account" holds account and payment documents. */
  bucket?: 'media' | 'account';
  /** Lifts the limit of 20 MB a picture. */
  isSize?: boolean;
  ossPath?: string;
  max?: number;
  /** Said when more than `max` come. */
  fullText?: string;
  /** What a new picture does to those that are there. */
  keep?: 'append' | 'first' | 'replace';
  /** Nobody is logged in yet. */
  noLogin?: boolean;
}

const buckets = {
  media: [AppConfig.bucket, AppConfig.cdnUrl],
  account: [AppConfig.bucketAccount, AppConfig.cdnUrlAccount],
} as const;

const tellBusy = () => ToastBox.show('图片上传中，请稍候');

const pickAny: NonNullable<PicturesOptions['pick']> = (source, onPicked, left) =>
  uploadCropImagP(source, left > 1, 0.8, onPicked);

/**
 * Pictures of a form: asks where they come from, sends them up and holds their addresses. Draw `overlay` inside the
 * screen or window of the form. While `busy`, the form should not be sent.
 */
export function usePictures(options: PicturesOptions = {}) {
  const { ways = ['取消', '拍照', '相册'], pick = pickAny, bucket = 'media', keep = 'append', noLogin } = options;
  const max = keep === 'append' ? (options.max ?? Number.POSITIVE_INFINITY) : 1;
  const { ossUpload } = useUploader({ noLogin });
  const sheet = useRef<ActionSheetRef>(null);
  const [kept, setUrls] = useState(options.start ?? []);
  const urls = options.value ?? kept;
  const [busy, setBusy] = useState(false);
  const latest = useLatest(urls);
  const form = useRef(0);
  const tellEntry = useEntry<string[]>();
  // An upload ends long after the tap that began it, and then calls the latest `onChange`.
  const onChange = useLatest(options.onChange);

  const put = (next: string[]) => {
    latest.current = next;
    setUrls(next);
  };
  const change = (next: string[]) => {
    tellEntry({ from: latest.current, to: next });
    put(next);
    onChange.current?.(next);
  };

  // An upload that ends after a reset, or after the end of the screen, belongs to no form any more.
  useEffect(
    () => () => {
      form.current += 1;
    },
    [],
  );

  const send = async (picked: Picked, own: number) => {
    if (own !== form.current) return;
    setBusy(true);
    const { isSize, ossPath, fullText } = options;
    const [bucketName, cdnUrl] = buckets[bucket];
    const sent = await ossUpload(2, bucketName, [picked].flat(), cdnUrl, false, isSize, { ossPath });
    if (own !== form.current) return;
    setBusy(false);
    if (!sent || sent.length === 0) return;
    const all = keep === 'replace' ? sent : [...latest.current, ...sent];
    if (all.length > max && fullText) ToastBox.show(fullText);
    change(all.slice(0, max));
  };

  return {
    urls,
    busy,
    overlay: <SourceSheet ref={sheet} options={ways} />,
    add() {
      if (busy) return tellBusy();
      const own = form.current;
      const left = keep === 'append' ? max - urls.length : 1;
      const take = (way: Source) => pick(way, (picked) => send(picked, own), left);
      if (left > 0 && options.source) take(options.source);
      else if (left > 0) sheet.current?.onShowCustomActionSheet(take);
      else if (options.fullText) ToastBox.show(options.fullText);
    },
    remove(url?: string) {
      if (busy) tellBusy();
      else change(latest.current.filter((one) => one !== url));
    },
    /** Begins a new form, with the pictures of a stored record if there are any. */
    reset(next: string[] = []) {
      form.current += 1;
      setBusy(false);
      tellEntry();
      put(next);
    },
  };
}

function SourceSheet(props: { ref: Ref<ActionSheetRef>; options: string[] }) {
  useSheetInput();
  return <ActionSheet {...props} title="请选择上传方式" />;
}
