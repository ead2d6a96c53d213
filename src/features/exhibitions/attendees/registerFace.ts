import { pick } from 'es-toolkit/object/pick';
import { dataOf, isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { exhibitionUploadFaceImage, getExhibitionFaceRecognizeResult } from '../api';
import type { PartnerFields } from '../types';

const failures: Record<string, string> = {
  '-1': '人脸图片文件过大',
  '-2': '未检测到完整人脸，请使用证件照图片',
  '-4': '人脸图片质量太差',
  '-5': '删除旧注册照片失败',
  '-6': '注册人脸图片失败',
  '-7': '无此删除人员信息',
  '-8': '该人脸已注册',
  '-9': '检测到多个人脸',
};

const limit = 20_000;

const waitForResult = (id: string, left: AbortSignal) =>
  new Promise<boolean>((resolve) => {
    let isOver = false;
    const end = (maySave: boolean, notice?: string) => {
      if (isOver) return;
      isOver = true;
      clearInterval(poll);
      clearTimeout(patience);
      if (notice) ToastBox.show(notice);
      resolve(maySave);
    };
    const patience = setTimeout(() => end(true), limit);
    const poll = setInterval(async () => {
      const code = (await dataOf(getExhibitionFaceRecognizeResult({ id })))?.code ?? false;
      if (code !== false) end(code === 0, failures[code]);
    }, 1000);
    left.addEventListener('abort', () => end(false));
  });

/** Registers a person's face. True when the person may be saved, which is also so when no result comes in time. */
export async function registerFace(person: PartnerFields, left: AbortSignal) {
  const outcome = await exhibitionUploadFaceImage(pick(person, ['name', 'photo', 'phone', 'id_card'])).catch(
    (refusal: unknown) => refusal,
  );
  if (left.aborted) return false;
  const { id, message } = (isOk(outcome) && (outcome.data as { id?: string; message?: string })) || {};
  if (id) return waitForResult(id, left);
  const notice = outcome === '二要素认证异' ? '姓名或身份证号错误，请重新输入!' : message || untoldText(outcome);
  if (notice) ToastBox.show(notice);
  return false;
}
