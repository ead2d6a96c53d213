import { records } from '../records';

/** Every picture that was searched with; feedback on a price names one by its id. */
export const recognitions = records((): { id: number; image_src: string }[] => []);

export const recognitionFeedback = records((): { user_id: number; image: string; spu_id: number }[] => []);
