import { getSize } from '@/core/media/size';
import { holdSpinner } from '@/core/request/spinner';
import { standIn } from './hostModule';
import { ask } from './question';
import { drawPicture } from './resizer';

/** Turns a picture or cuts it to a square; the path of the new file, or "" when the user leaves it as it is. */
async function open({ path }: { path: string }) {
  const choice = await ask({
    title: '编辑图片',
    picture: path,
    buttons: ['向右旋转', '裁成正方形', '取消'],
    cancel: 2,
  });
  if (choice === 2) return '';
  const { width, height } = await getSize(path);
  const side = Math.min(width, height);
  const square = { width: side, height: side };
  const part = { ...square, originX: (width - side) / 2, originY: (height - side) / 2 };
  const drawing = choice === 0 ? { width, height, turn: 90 } : { ...square, part };
  return (await drawPicture(path, drawing).finally(holdSpinner())).path;
}

standIn('RnCropHelper', { open });
standIn('PhotoEditor', { open });
