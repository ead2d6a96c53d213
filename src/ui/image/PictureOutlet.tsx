import { useSyncExternalStore } from 'react';
import { makeSubscribers } from '@/core/subscribers';
import { standIn } from '@/host/hostModule';
import { IdenPreview } from './IdenPreview';

const nothing = { previewImgs: [] as { url: string }[], showIndex: 0, visible: false };
let viewer = nothing;
const { redraw, subscribe } = makeSubscribers();
const currentViewer = () => viewer;

function show(next: typeof nothing) {
  viewer = next;
  redraw();
}

standIn('RnSkipHelper', {
  selectImage: (list: string, showIndex: number) => show({ previewImgs: JSON.parse(list), showIndex, visible: true }),
});

/** The viewer that `SkipHelper.toSelectImage` opens; mounted once, above all screens. */
export const PictureOutlet = () => (
  <IdenPreview {...useSyncExternalStore(subscribe, currentViewer, currentViewer)} handleClose={() => show(nothing)} />
);
