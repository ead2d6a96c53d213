import { answerHost, hostCalls } from '@/host/hostModule';
import { oneKeySave, saveFile, saveImageToPhoto, saveImageToPhotoTwo } from './album';

const heic = 'https://cdn/a.heic';
const callsOf = (method: string) => hostCalls.filter((call) => call.method === method).map(({ args }) => args[0]);

beforeEach(() => {
  answerHost('RNFiles', 'download', async (url, name) => !url.includes('lost') && `/documents/${name}`);
  answerHost('RNFiles', 'saveToAlbum', async () => 'ph://1');
  answerHost('RNFiles', 'remove', () => undefined);
});

test('a picture lands in the album, and its temporary file goes', async () => {
  expect(await saveFile(heic)).toBe('ph://1');
  expect(await saveImageToPhotoTwo(heic)).toBe('ph://1');
  expect(callsOf('download')).toEqual([heic, `${heic}?x-oss-process=style/heic-img`]);
  expect(callsOf('saveToAlbum')[0]).toMatch(/^file:\/\/\/documents\/\d+\.jpg$/);
  expect(callsOf('remove')).toHaveLength(2);
});

test('each way to save says in its own form that it failed', async () => {
  expect(await saveFile('lost')).toBe(false);
  expect(await saveFile('')).toBe(false);
  expect(await saveImageToPhoto('lost')).toBe(false);
  await expect(saveImageToPhotoTwo('lost')).rejects.toBeUndefined();
  await expect(oneKeySave([])).rejects.toBe('至少选择一张图片');
  await expect(oneKeySave([{ url: 'a' }, { url: 'lost' }])).rejects.toBe('保存图片失败，请开启相册权限重试');
  expect(await oneKeySave([{ url: 'a' }, { url: 'b' }])).toBe('图片保存成功');
});
