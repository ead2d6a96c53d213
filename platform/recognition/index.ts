import { getAiImgV2 } from '@/features/recognition/api';
import { answer } from '../answer';
import { recognise } from './recognise';

answer(getAiImgV2, ({ image_src, category_id }, { world }) => ({ items: recognise(world, image_src, category_id) }));
