import { type ReactNode, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { glide, useMotion } from '../motion';
import { touchAction } from '../touchAction';
import { useLatest } from '../useLatest';

interface GridItem {
  key: string;
  /** Stays where it is, and no other item takes its place. */
  disabledReSorted?: boolean;
}

interface DraggableGridProps<T extends GridItem> {
  data: T[];
  renderItem: (item: T, position: number) => ReactNode;
  numColumns: number;
  /** In points; left out, items are square. */
  itemHeight?: number;
  /** The list in its new order, once the item is let go. */
  onDragRelease: (data: T[]) => void;
}

/** How long a press, in milliseconds, before the item can be moved. */
const press = 250;

/** Items that are put in another order by holding one and moving it. */
export function DraggableGrid<T extends GridItem>(props: DraggableGridProps<T>) {
  const { data, renderItem, numColumns, onDragRelease } = props;
  const [width, setWidth] = useState(0);
  const side = width / numColumns;
  const height = props.itemHeight ?? side;
  const [held, setHeld] = useState<{ key: string; order: T[] }>();
  const order = held?.order ?? data;

  const latest = useLatest({
    take: (item: T) => setHeld({ key: item.key, order: data }),
    move: (key: string, x: number, y: number) => {
      const column = Math.max(0, Math.min(Math.round(x / side), numColumns - 1));
      const position = Math.max(0, Math.min(Math.round(y / height) * numColumns + column, order.length - 1));
      const moved = order.find((item) => item.key === key);
      if (!moved || order[position] === moved || order[position]?.disabledReSorted) return;
      setHeld({ key, order: place(order, moved, position) });
    },
    release: () => {
      setHeld(undefined);
      if (order.some((item, index) => item !== data[index])) onDragRelease(order);
    },
  });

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
              onTake={() => latest.current.take(item)}
              onMove={(x, y) => latest.current.move(item.key, x, y)}
              onRelease={() => latest.current.release()}
            >
              {renderItem(item, position)}
            </Cell>
          );
        })}
    </View>
  );
}

/** Moves an item among those that can move; the others keep their places. */
function place<T extends GridItem>(order: T[], moved: T, position: number) {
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
