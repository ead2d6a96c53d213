import { memo, type Ref, useImperativeHandle, useInsertionEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { LogUtil } from '@/core/storage';
import { hostModule } from './hostModule';
import { handleOf, nativeView, sendCommand } from './nativeView';
import { isANDROID } from './platform';

type Listener<Fields> = (event: { nativeEvent: Fields }) => void;
type Drawn = { ref: Ref<unknown>; style?: StyleProp<ViewStyle> };

export interface LiveViewHandle {
  /** Takes the stream up again. */
  reconnect: () => void;
}

export interface PushInputs {
  /** False: only the preview. */
  isPushing: boolean;
  pushURL: string;
  stopCapture: boolean;
  useFrontCamera: boolean;
  useMirrored: boolean;
  beautyLevel: number;
  whitenessLevel?: number;
  ruddyLevel?: number;
}

export interface PlayInputs {
  url: string;
  isPlaying: boolean;
  /** The room of this player is the page in view. */
  isCurrent: boolean;
  /** Android: the app is in front. */
  focus?: boolean;
  onErrBlock?: (code?: number) => void;
  onConnected?: () => void;
  /** Called when the first picture shows, or when none will. The player of iOS never calls it. */
  onFirstLoadingComplete?: () => void;
}

type Props<Inputs> = Inputs & { ref?: Ref<LiveViewHandle>; style?: StyleProp<ViewStyle> };

const iosPusher = () =>
  nativeView<Drawn & PushInputs & { onErrorBlock: Listener<{ msg: string }> }>('ios', 'RNHostLiveRoomView');
const androidPusher = () =>
  nativeView<
    Drawn & Omit<PushInputs, 'pushURL'> & { push_url: string; onPush: Listener<{ status: unknown; msg?: string }> }
  >('android', 'RnLivePushView');
const iosPlayer = () =>
  nativeView<
    Drawn &
      Pick<PlayInputs, 'url' | 'isPlaying' | 'isCurrent'> & {
        onErrBlock: Listener<{ code?: number }>;
        onConnected: Listener<unknown>;
      }
  >('ios', 'RNLivePlayerView');

type PlayEvent = { status: boolean; code?: number; msg?: string };
const androidPlayer = () =>
  nativeView<Drawn & { url: string; play: boolean; onPlay: Listener<PlayEvent> }>('android', 'RnLivePlayView');

export const hasNativePusher = () => Boolean(iosPusher() ?? androidPusher());
export const hasNativePlayer = () => Boolean(iosPlayer() ?? androidPlayer());

type Orders = Record<'reconnect' | 'dispose', (handle: number) => void>;

const byModule = (name: string): Orders => ({
  reconnect: (handle) => hostModule(name).reconnect?.(handle),
  dispose: (handle) => hostModule(name).dispose?.(handle),
});

const pusherOrders = (): Orders =>
  isANDROID()
    ? {
        reconnect: (handle) => sendCommand('RnLivePushView', 'connect', handle),
        dispose: (handle) => sendCommand('RnLivePushView', 'destroy', handle),
      }
    : byModule('RNHostLiveRoomViewManager');

// Android's player ends with its view, so nothing is left to dispose of.
const playerOrders = (): Orders =>
  isANDROID()
    ? { reconnect: (handle) => sendCommand('RnLivePlayView', 'connect', handle), dispose: () => undefined }
    : byModule('RNLivePlayerViewManager');

/** Gives the ref for a native view, which is disposed of whichever way it leaves the screen. */
function useOrders(ref: Ref<LiveViewHandle> | undefined, orders: () => Orders) {
  const view = useRef<unknown>(null);
  useImperativeHandle(ref, () => ({
    reconnect() {
      const handle = handleOf(view.current);
      if (handle) orders().reconnect(handle);
    },
  }));
  // A plain effect ends when the view is gone already, a layout effect also when it is only hidden for a while.
  useInsertionEffect(
    () => () => {
      const handle = handleOf(view.current);
      if (handle) orders().dispose(handle);
    },
    [orders],
  );
  return view;
}

/** The phone's own camera view, which filters the picture and pushes it. `onError` gets a text for the user. */
export function NativePusher({ ref, onError, ...inputs }: Props<PushInputs & { onError: (text: string) => void }>) {
  const view = useOrders(ref, pusherOrders);
  const RNHostLiveRoomView = iosPusher();
  if (RNHostLiveRoomView)
    return <RNHostLiveRoomView ref={view} {...inputs} onErrorBlock={({ nativeEvent }) => onError(nativeEvent.msg)} />;
  const RnLivePushView = androidPusher();
  if (!RnLivePushView) return null;
  const { pushURL, ...same } = inputs;
  return (
    <RnLivePushView
      ref={view}
      {...same}
      push_url={pushURL}
      onPush={({ nativeEvent }) => LogUtil.i(nativeEvent.status, nativeEvent.msg)}
    />
  );
}

/** The phone's own stream player. */
export const NativePlayer = memo(
  ({ ref, url, isPlaying, isCurrent, focus = true, style, ...on }: Props<PlayInputs>) => {
    const view = useOrders(ref, playerOrders);
    const RNLivePlayerView = iosPlayer();
    if (RNLivePlayerView) {
      return (
        <RNLivePlayerView
          ref={view}
          {...{ url, isPlaying, isCurrent, style }}
          onErrBlock={({ nativeEvent }) => on.onErrBlock?.(nativeEvent.code)}
          onConnected={() => on.onConnected?.()}
        />
      );
    }
    const RnLivePlayView = androidPlayer();
    if (!RnLivePlayView) return null;
    const onPlay: Listener<PlayEvent> = ({ nativeEvent: { status, code, msg } }) => {
      if (!status) on.onErrBlock?.(code);
      else if (msg === 'connect') on.onConnected?.();
      if (!status || msg === 'play') on.onFirstLoadingComplete?.();
    };
    return <RnLivePlayView ref={view} url={url} style={style} play={isPlaying && isCurrent && focus} onPlay={onPlay} />;
  },
);
NativePlayer.displayName = 'NativePlayer';
