/*
 * Searches for the style shown on a photo and derives from the first match a filter for series
 * data. A new photo becomes `asked` only when the screen has focus, and `asked` drives the
 * request. Accessories are not searched.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { categoryIds } from '@/core/codes/categories';
import type { SeriesFilter } from '@/features/estimates/types';
import { getAiImgV2, type RecognitionParams } from '@/features/recognition/api';
import { useRecord } from '@/ui/page/useRecord';

type Options = Omit<RecognitionParams, 'image_src'> & { variant?: string; loading?: boolean };

/** The style that the main photo shows. Each new photo is searched once the user is back from the camera. */
export function useRecognition(photo: string | undefined, { variant = '', ...params }: Options) {
  const isFocused = useIsFocused();
  const [asked, setAsked] = useState(photo);
  // Setting state during render makes React render again at once; the comparison stops this from
  // looping. While the camera covers the screen, `asked` keeps the previous photo.
  if (isFocused && asked !== photo) setAsked(photo);
  const record = useRecord({
    ask:
      asked && params.category_id !== categoryIds.accessories
        ? () => getAiImgV2({ ...params, image_src: asked + variant, is_error_not_show: 1 })
        : undefined,
    of: [asked],
    isQuiet: true,
  });
  // Hides the old photo's result as soon as `photo` differs, even before the new search begins.
  const result = asked === photo ? record.data : undefined;
  const style = result?.items?.[0];
  // `series_id` takes precedence; `p_series_id` is used only when it is missing or 0.
  const searchParams: SeriesFilter | undefined =
    style && (style.series_id ? { series_id: style.series_id } : { p_series_id: style.p_series_id });
  return {
    result,
    style,
    searchParams,
    isBusy: Boolean(asked) && record.loading,
    hasFoundNothing: Boolean(result) && !style,
    again: record.reload,
  };
}
