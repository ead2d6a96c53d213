import { type ComponentRef, useRef, useState, useSyncExternalStore } from 'react';
import type { ScrollView, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { makeSubscribers } from '@/core/subscribers';
import type { StorageData } from '../types';

type Box = ComponentRef<typeof View>;

/** What the sections of a goods form share. Drawing reads it through `useFormValue` only. */
export interface GoodsForm {
  storageData(): StorageData;
  setItemData<K extends keyof StorageData>(key: K, value: StorageData[K]): void;
  setStorageData(partial: StorageData): void;
  subscribe(listener: () => void): () => void;
  scrollOffset(y: number): void;
  /** Brings a part of the form near the top of the screen. */
  scrollToView(view: Box | null): void;
}

/**
 * The record of a goods form, kept outside the screen's state, so that typing draws one field again and not the form.
 * `scroller` goes to the screen's `ScrollView`, `content` to the one view in it.
 */
export function useGoodsForm(start: () => StorageData) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const content = useRef<Box>(null);
  const [form] = useState(() => {
    const scrollOffset = (y: number) => scroller.current?.scrollTo({ y });
    return makeForm(start(), {
      scrollOffset,
      scrollToView(view) {
        if (content.current) view?.measureLayout(content.current, (_, top) => scrollOffset(top - scaleSizeW(20)));
      },
    });
  });
  return { form, scroller, content };
}

function makeForm(start: StorageData, scrolling: Pick<GoodsForm, 'scrollOffset' | 'scrollToView'>): GoodsForm {
  let data = start;
  const { redraw, subscribe } = makeSubscribers();
  const setStorageData = (partial: StorageData) => {
    data = { ...data, ...partial };
    redraw();
  };
  return {
    ...scrolling,
    storageData: () => data,
    setItemData: (key, value) => setStorageData({ [key]: value }),
    setStorageData,
    subscribe,
  };
}

/** Something that the record holds, or a plain value made of it; the caller is drawn again when that changes. */
export function useFormValue<T>(form: GoodsForm, select: (data: StorageData) => T) {
  const read = () => select(form.storageData());
  return useSyncExternalStore(form.subscribe, read, read);
}
