import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useId, useLayoutEffect, useState } from 'react';
import { AppState, Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { create } from 'zustand';

interface Opened {
  id: string;
  /** The modal that this one is written inside. */
  parent?: string;
}

interface Stack {
  /** What the app wants to show, the oldest first. */
  opened: Opened[];
  /** What the system shows or is still taking away, the lowest first. */
  presented: string[];
  /** What the topmost modal draws for those that can't be presented above it. */
  layers: Record<string, ReactNode>;
}

const useStack = create<Stack>(() => ({ opened: [], presented: [], layers: {} }));
const Parent = createContext<{ id?: string; isOpen: boolean }>({ isOpen: true });

/**
 * Milliseconds after which a modal counts as gone: the system doesn't tell of the end of one that has been unmounted,
 * or never came up.
 */
const patience = 600;

const isLeaving = ({ opened, presented }: Stack) => presented.some((id) => !opened.some((one) => one.id === id));
const waitingOf = ({ opened, presented }: Stack) => opened.filter(({ id }) => !presented.includes(id));

/** Changes the stack, and presents the next modal if its place is free. */
function change(step: (stack: Stack) => Partial<Stack>) {
  useStack.setState((old) => {
    const stack = { ...old, ...step(old) };
    const [next] = waitingOf(stack);
    const isFree = next && !isLeaving(stack) && next.parent === stack.presented.at(-1);
    return isFree ? { ...stack, presented: [...stack.presented, next.id] } : stack;
  });
}

const release = (id: string) => change(({ presented }) => ({ presented: presented.filter((one) => one !== id) }));

function leavingTop({ opened, presented }: Stack) {
  const top = presented.at(-1);
  return opened.some(({ id }) => id === top) ? undefined : top;
}

let giveUp: ReturnType<typeof setTimeout> | undefined;
useStack.subscribe((stack, old) => {
  const id = leavingTop(stack);
  if (id === leavingTop(old)) return;
  clearTimeout(giveUp);
  if (id) giveUp = setTimeout(release, patience, id);
});

/** Runs `action` when a modal that has just been closed is gone: no camera or album opens above it before. */
export function afterModal(action: () => void) {
  if (useStack.getState().presented.length === 0) return action();
  const look = () => (isLeaving(useStack.getState()) ? setTimeout(look, 50) : action());
  setTimeout(look, 50);
}

/**
 * `Modal` for iOS, which presents a modal only from the topmost one and never while one is leaving. A newcomer waits
 * for the leaving one; above an open one that it isn't written inside, it is drawn as a layer of that one.
 */
export function StackedModal({ visible, children, ...props }: ModalProps) {
  const id = useId();
  const parent = use(Parent);
  const isOpen = Boolean(visible) && parent.isOpen;
  useEffect(() => {
    if (!isOpen) return;
    change(({ opened }) => ({ opened: [...opened, { id, parent: parent.id }] }));
    return () => change(({ opened }) => ({ opened: opened.filter((one) => one.id !== id) }));
  }, [id, isOpen, parent.id]);

  const isPresented = useStack(({ presented }) => presented.includes(id));
  const { attempt, onShow } = useAttempts(isPresented && isOpen);
  const isTop = useStack(({ presented }) => presented.at(-1) === id);
  if (!isPresented) return isOpen ? <Layer id={id}>{children}</Layer> : null;
  return (
    // Dismissing a modal that has another above it would take only that one away.
    <Modal key={attempt} {...props} visible={isOpen || !isTop} onShow={onShow} onDismiss={() => release(id)}>
      <Parent value={{ id, isOpen }}>
        {children}
        {isTop && isOpen && <Layers />}
      </Parent>
    </Modal>
  );
}

/** Milliseconds after which a modal counts as refused; coming up takes far less. */
const longestRise = 1500;

/** While the system's camera or album is up or leaving, iOS refuses a modal and says nothing: only a new one asks again. */
function useAttempts(isDue: boolean) {
  const [attempt, setAttempt] = useState(0);
  const [isUp, setIsUp] = useState(false);
  useEffect(() => {
    if (!isDue || isUp) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // The wait begins anew when the app returns: while it is away, no modal comes up.
    const wait = () => {
      clearTimeout(timer);
      if (AppState.currentState !== 'background') timer = setTimeout(setAttempt, longestRise, attempt + 1);
    };
    wait();
    const returns = AppState.addEventListener('change', wait);
    return () => {
      clearTimeout(timer);
      returns.remove();
    };
  }, [isDue, isUp, attempt]);
  return { attempt, onShow: () => setIsUp(true) };
}

/** Hands its content to the topmost modal, together with the screen that it belongs to. */
function Layer({ id, children }: { id: string; children: ReactNode }) {
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  useLayoutEffect(() => {
    const layer = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    );
    useStack.setState(({ layers }) => ({ layers: { ...layers, [id]: layer } }));
    return () => useStack.setState(({ layers: { [id]: _, ...layers } }) => ({ layers }));
  }, [id, children, navigation, route]);
  return null;
}

function Layers() {
  const stack = useStack();
  return waitingOf(stack).map(({ id }) => (
    <View key={id} accessibilityViewIsModal style={StyleSheet.absoluteFill}>
      {stack.layers[id]}
    </View>
  ));
}
