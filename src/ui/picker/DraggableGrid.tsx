import { sortBy } from 'es-toolkit/array/sortBy';
import { type ComponentRef, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { glide, useMotion } from '../motion';
import { useLatest } from '../useLatest';
import { holdPage, usePageHeld } from './holdPage';

interface GridItem {
  key: string;
  /** Stays where it is, and no other item takes its place. */
  disabledReSorted?: boolean;
}

interface DraggableGridProps<T extends GridItem> {
  data: T[];
  renderItem: (item: T, position: number) => ReactNode;
  numColumns: number;
  /** In points, where the owner knows it: the items are then drawn before the grid has been measured. */
  width?: number;
  /** In points; left out, items are square. */
  itemHeight?: number;
  /** The list in its new order, once the item is let go. */
  onDragRelease: (data: T[]) => void;
  /** An item has been lifted, or let go. */
  onHold?: (isHeld: boolean) => void;
}

/** How long a press, in milliseconds, before the item can be moved. */
const press = 250;

/** The page around a `DraggableGrid`: an iPhone's would scroll along with the item, whatever a responder in it says. */
export const GridScroll = (props: ScrollViewProps & { ref?: Ref<ComponentRef<typeof ScrollView>> }) => (
  <ScrollView scrollEnabled={!usePageHeld()} {...props} />
);

/** Items that are put in another order by holding one and moving it. */
export function DraggableGrid<T extends GridItem>(props: DraggableGridProps<T>) {
  const { data, renderItem, numColumns, onDragRelease } = props;
  const [width, setWidth] = useState(props.width ?? 0);
  const side = width / numColumns;
  const height = props.itemHeight ?? side;
  const [held, setHeld] = useState<{ key: string; keys: string[] }>();
  // The items are sorted by their keys, since the list may be drawn anew while one is held; new ones come last.
  const order = held ? sortBy(data, [({ key }) => held.keys.indexOf(key) + 1 || Number.POSITIVE_INFINITY]) : data;

  const take = ({ key }: T) => {
    setHeld({ key, keys: data.map((item) => item.key) });
    props.onHold?.(true);
  };
  const move = (item: T, x: number, y: number) => {
    const column = Math.max(0, Math.min(Math.round(x / side), numColumns - 1));
    const position = Math.max(0, Math.min(Math.round(y / height) * numColumns + column, order.length - 1));
    if (order[position] === item || order[position]?.disabledReSorted) return;
    setHeld({ key: item.key, keys: moveItem(order, item, position).map(({ key }) => key) });
  };
  const release = () => {
    setHeld(undefined);
    props.onHold?.(false);
    if (order.some((item, index) => item !== data[index])) onDragRelease(order);
  };

  return (
    <View
      style={{ height: Math.ceil(data.length / numColumns) * height }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 &&
        data.map((item) => {
          const position = order.indexOf(item);
          return (
            <Cell
              key={item.key}
              x={(position % numColumns) * side}
              y={Math.floor(position / numColumns) * height}
              width={side}
              height={height}
              isHeld={held?.key === item.key}
              isFixed={item.disabledReSorted}
              onTake={() => take(item)}
              onMove={(left, top) => move(item, left, top)}
              onRelease={release}
            >
              {renderItem(item, position)}
            </Cell>
          );
        })}
    </View>
  );
}

/** Moves an item among those that can move; the others keep their places. */
export function moveItem<T extends GridItem>(order: T[], moved: T, position: number) {
  const free = order.filter((item) => !item.disabledReSorted && item !== moved);
  const before = order.slice(0, position).filter((item) => !item.disabledReSorted).length;
  free.splice(before, 0, moved);
  return order.map((item) => (item.disabledReSorted ? item : (free.shift() ?? item)));
}

interface CellProps {
  x: number;
  y: number;
  width: number;
  height: number;
  isHeld: boolean;
  isFixed?: boolean;
  onTake: () => void;
  onMove: (x: number, y: number) => void;
  onRelease: () => void;
  children: ReactNode;
}

function Cell({ x, y, width, height, isHeld, isFixed = false, children, ...actions }: CellProps) {
  const left = useMotion(x);
  const top = useMotion(y);
  const latest = useLatest({ x, y, isHeld, isFixed, ...actions });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => (isHeld ? holdPage() : undefined), [isHeld]);
  useEffect(() => {
    if (isHeld) return;
    const way = Animated.parallel([glide(left, x, 160), glide(top, y, 160)]);
    way.start();
    return () => way.stop();
  }, [left, top, x, y, isHeld]);
  useEffect(() => () => clearTimeout(timer.current), []);

  const take = () => {
    // It may be let go before it is drawn as held.
    latest.current.isHeld = true;
    latest.current.onTake();
  };
  const letGo = () => {
    clearTimeout(timer.current);
    if (!latest.current.isHeld) return;
    latest.current.isHeld = false;
    latest.current.onRelease();
  };
  const [responder] = useState(() => {
    let start = { x: 0, y: 0 };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        clearTimeout(timer.current);
        if (!latest.current.isFixed) timer.current = setTimeout(take, press);
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => {
        if (Math.hypot(dx, dy) > 8) clearTimeout(timer.current);
        return latest.current.isHeld;
      },
      onPanResponderGrant: () => {
        start = { x: latest.current.x, y: latest.current.y };
      },
      onPanResponderMove: (_, { dx, dy }) => {
        left.setValue(start.x + dx);
        top.setValue(start.y + dy);
        latest.current.onMove(start.x + dx, start.y + dy);
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: letGo,
      onPanResponderTerminate: letGo,
    });
  });
  return (
    <Animated.View
      style={[
        styles.cell,
        { width, height, transform: [{ translateX: left }, { translateY: top }, { scale: isHeld ? 1.06 : 1 }] },
        isHeld && styles.held,
      ]}
      {...responder.panHandlers}
      onTouchEnd={letGo}
      onTouchCancel={letGo}
      onPointerUp={letGo}
    >
      {/* A mouse that lets an item go would otherwise click on it. */}
      <View style={[styles.content, isHeld && styles.deaf]}>{children}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cell: { position: 'absolute', top: 0, left: 0, userSelect: 'none' },
  content: { flex: 1 },
  deaf: { pointerEvents: 'none' },
  held: { zIndex: 1, opacity: 0.9 },
});
