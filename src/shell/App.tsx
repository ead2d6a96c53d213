import { StatusBar } from 'expo-status-bar';
import { memo, startTransition, useEffect, useState, useSyncExternalStore } from 'react';
import { Dimensions, StyleSheet, Text } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { colors } from '@/ui/theme';
import '@/core/request/request';
import { endSession } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { on } from '@/core/emitter';
import { freeForms } from '@/core/media/reading';
import { aboveAll } from '@/core/navigation/navigation';
import { navigationRef } from '@/core/navigation/navigationRef';
import { watchLine } from '@/core/request/line';
import { dropSpinner, isSpinning, loading, subscribeSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { countCommunityMessages } from '@/features/chat/shared/unread';
import { tapGuard } from '@/host/tapGuard';
import { dispatch, useStore } from '@/store/store';
import type { Question } from '@/ui/dialog/askUser';
import { ConfirmDialog } from '@/ui/dialog/ConfirmDialog';
import { HostQuestion } from '@/ui/dialog/HostQuestion';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { ToastOutlet } from '@/ui/dialog/ToastOutlet';
import { BidModal } from '@/ui/gates/BidModal';
import { UnLockModal } from '@/ui/gates/UnLockModal';
import { VerificationChoice } from '@/ui/gates/VerificationChoice';
import { PictureOutlet } from '@/ui/image/PictureOutlet';
import { Load } from '@/ui/page/Load';
import { ReadingCover } from '@/ui/upload/ReadingCover';
import { UploadProgressModal } from '@/ui/upload/UploadProgressModal';
import { FullVideoOutlet } from '@/ui/video/FullVideoOutlet';
import { startMessaging, watchChats } from './messaging';
import { Navigators, type Opened } from './Navigators';

const LoadMemo = memo(({ loadingCount }: { loadingCount: boolean }) => (loadingCount ? <Load /> : null));
LoadMemo.displayName = 'LoadMemo';

globalThis.loading = loading;

// The safe area starts with a guess: without one nothing would be drawn until the screen has been measured.
const { width, height } = Dimensions.get('window');
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

let currentRoute: string | undefined;

/** Who leaves is still told what has happened, which has nothing to cancel. */
const afterLeaving = ([, ...waiting]: Question[]) => waiting.filter(({ hideCancel }) => hideCancel);

/** The navigator that fits the login state, under the overlays that every screen shares. */
export function App({ opened }: { opened?: Opened }) {
  const [tip, setTip] = useState<{ message: string; token: string | null }>();
  const [[question], setQuestions] = useState<Question[]>([]);
  // The windows of the app start closed, so they are added after the first screen, which they would only hold up.
  const [hasWindows, setHasWindows] = useState(false);
  const addWindows = () => startTransition(() => setHasWindows(true));
  const isLogin = useStore((state) => state.isLogin);
  const isLoading = useSyncExternalStore(subscribeSpinner, isSpinning, isSpinning);

  useEffect(startMessaging, []);
  useEffect(watchLine, []);
  useEffect(() => (isLogin ? watchChats() : undefined), [isLogin]);
  useEffect(() => {
    if (!isLogin) return;
    countCommunityMessages();
    // A broadcast of the last session may be over; the school tells of those that are on.
    dispatch({ type: 'UpdateIsPlayingLive', isPlayingLive: false });
    // What was asked or told in a session ends with it: closing the server's message would log out the next user.
    return () => {
      setQuestions([]);
      setTip(undefined);
    };
  }, [isLogin]);
  useEffect(
    () =>
      on('showTip', async (_: boolean, message: string) => {
        const token = await SessionStore.getToken();
        setTip((current) => current ?? { message, token });
      }),
    [],
  );
  useEffect(
    () =>
      on('showDialog', (next: Question) =>
        // A late answer's question must not come under the finger that wants to leave.
        setQuestions(([shown]) => (shown?.isLeaving && !next.isLeaving ? [shown, next] : [next])),
      ),
    [],
  );

  const onStateChange = () => {
    const name = navigationRef.value?.getCurrentRoute()?.name;
    if (name === currentRoute) return;
    currentRoute = name;
    // A screen that is left leaves no spinner behind, nor a form that was sent the question whether to leave it.
    dropSpinner();
    freeForms();
    setQuestions((asked) => (asked[0]?.isLeaving ? afterLeaving(asked) : asked));
  };

  const closeTip = async () => {
    setTip(undefined);
    // Since then the user may have logged in again, in another window of the browser.
    if ((await SessionStore.getToken()) === tip?.token) endSession('tip');
  };

  // Returns no promise: the button would be locked until it settles, and the next question needs that button.
  const confirm = () => {
    setQuestions(afterLeaving);
    aboveAll(question?.handleConfirm);
  };

  const close = () => setQuestions(([, ...waiting]) => waiting);

  const takeOther = () => {
    close();
    question?.handleOther?.();
  };

  const cancel = () => {
    close();
    aboveAll(question?.handleCancel);
  };

  return (
    <SafeAreaProvider initialMetrics={metrics} style={styles.app} {...tapGuard}>
      <LoadMemo loadingCount={isLoading} />
      {/* Before all windows: one that is open from the start draws the toasts itself. */}
      <ToastOutlet />
      <Navigators onReady={addWindows} onStateChange={onStateChange} opened={opened} />
      <ReadingCover />
      <StatusBar style="dark" />
      {isLogin && <VerificationChoice />}
      {hasWindows && (
        <>
          <FullVideoOutlet />
          <PictureOutlet />
          <NoticeDialog visible={tip !== undefined} title="提示" handleClose={closeTip}>
            <Text style={styles.tip}>{tip?.message}</Text>
          </NoticeDialog>
          {isLogin && (
            <>
              <BidModal />
              <UnLockModal />
            </>
          )}
          <ConfirmDialog
            obj={{ ...question, visible: question !== undefined }}
            handleConfirm={confirm}
            handleOther={takeOther}
            handleCancel={cancel}
            onBack={question?.backOnlyCloses ? close : undefined}
          />
          <UploadProgressModal />
          <HostQuestion />
        </>
      )}
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1, backgroundColor: colors.card },
  tip: { textAlign: 'center', paddingVertical: scaleSizeW(40), fontSize: scaleSizeW(28), color: '#333333' },
});
