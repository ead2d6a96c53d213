import { drag, fling, passFrames, scrollerAround } from '@test/phone/list';
import { listAround } from '@test/scroll';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { useLayoutEffect, useState } from 'react';
import { Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { playSystem } from '@/host/platform';
import { DateWheel } from './DateWheel';
import { DraggableGrid, GridScroll, moveItem } from './DraggableGrid';
import { RegionPicker } from './RegionPicker';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

function Day() {
  const [date, setDate] = useState('2026-01-31');
  return (
    <>
      <Text>{date}</Text>
      <DateWheel date={date} first={dayjs('2010-01-01')} last={dayjs('2030-12-31')} onChange={setDate} />
    </>
  );
}

/** Time passes between what it chooses and the first effects of that. */
function LateOwner({ chosen, onChange }: { chosen: number; onChange: () => void }) {
  useLayoutEffect(() => void jest.advanceTimersByTime(chosen * 200), [chosen]);
  return <Wheel columns={[['北京市', '天津市']]} chosen={[chosen]} onChange={onChange} />;
}

afterEach(() => void jest.useRealTimers());

const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));

test('a shorter column keeps its wheel inside, and a cancel brings all wheels back', async () => {
  const onConfirm = jest.fn();
  const onCancel = jest.fn();
  const lengths = [31, 28];
  const days = ([month = 0]: number[]) => Array.from({ length: lengths[month] ?? 0 }, (_, index) => `${index + 1}日`);
  await render(
    <WheelSheet
      visible
      columns={(chosen) => [['1月', '2月'], days(chosen)]}
      value={[0, 2]}
      onConfirm={onConfirm}
      onCancel={onCancel}
    />,
  );
  await press('31日');
  await press('2月');
  await press('确认');
  expect(onConfirm).toHaveBeenLastCalledWith([1, 27]);
  await press('取消');
  expect(onCancel).toHaveBeenCalled();
  await press('确认');
  expect(onConfirm).toHaveBeenLastCalledWith([0, 2]);
});

test('without a value a cancel brings back what was confirmed last', async () => {
  const onConfirm = jest.fn();
  await render(<WheelSheet visible columns={[['箱包', '腕表', '首饰']]} onConfirm={onConfirm} onCancel={() => {}} />);
  for (const name of ['腕表', '确认', '首饰', '取消', '确认']) await press(name);
  expect(onConfirm.mock.calls).toEqual([[[1]], [[1]]]);
});

test('a wheel that is gone chooses nothing more, though a browser tells late where it stood', async () => {
  const onChange = jest.fn();
  await render(<Wheel columns={[['箱包', '腕表', '首饰']]} chosen={[2]} onChange={onChange} />);
  const { onScroll } = listAround(screen.getByText('箱包')).props;
  await screen.unmount();
  onScroll({ nativeEvent: { contentOffset: { x: 0, y: 0 } } });
  expect(onChange).not.toHaveBeenCalled();
});

test('a second tap on a wheel that turns to a row chooses none on the way, but a drag does', async () => {
  const onChange = jest.fn();
  await render(<Wheel columns={[['箱包', '腕表', '首饰']]} chosen={[0]} onChange={onChange} />);
  const { onTouchStart, onTouchMove, onScroll, onScrollBeginDrag } = listAround(screen.getByText('箱包')).props;
  await press('首饰');
  for (const touch of [onTouchStart, onTouchMove]) touch?.();
  const pass = () => onScroll({ nativeEvent: { contentOffset: { x: 0, y: scaleSizeW(84) } } });
  pass();
  expect(onChange.mock.calls).toEqual([[0, 2]]);
  onScrollBeginDrag();
  pass();
  expect(onChange).toHaveBeenLastCalledWith(0, 1);
});

describe('a wheel that is turned', () => {
  const row = scaleSizeW(84);
  beforeEach(() => void jest.useFakeTimers());

  test('rests where its swing ends', async () => {
    await render(<Day />);
    fling(screen.getByText('1月'), 9 * row);
    await passFrames();
    expect(screen.getByText('2026-10-31')).toBeOnTheScreen();
  });

  test('stays with a finger that pauses between two rows', async () => {
    await render(<Day />);
    drag(screen.getByText('1月'), 2.4 * row);
    await passFrames(12);
    fling(screen.getByText('1月'), 6 * row);
    await passFrames();
    expect(screen.getByText('2026-07-31')).toBeOnTheScreen();
  });

  test.each([
    ['android', 'comes to rest though nobody tells that the finger is gone', 2],
    ['ios', 'stays with a finger however long it pauses', 2.4],
  ] as const)('on %s %s', async (system, _, rows) => {
    playSystem(system);
    await render(<Day />);
    drag(screen.getByText('1月'), 2.4 * row);
    await passFrames(150);
    expect(scrollerAround(screen.getByText('1月')).y).toBe(rows * row);
  });

  test('keeps the 31st past a month whose wheel is shorter', async () => {
    await render(<Day />);
    drag(screen.getByText('1月'), row);
    await passFrames(1);
    expect(screen.queryByText('29日')).toBeNull();
    // A phone moves what ends earlier now.
    scrollerAround(screen.getByText('28日')).way = [27 * row];
    await passFrames(1);
    fling(screen.getByText('1月'), 2 * row);
    await passFrames();
    expect(screen.getByText('2026-03-31')).toBeOnTheScreen();
  });

  test('keeps what its owner chooses just before it would rest', async () => {
    const onChange = jest.fn();
    await render(<LateOwner chosen={0} onChange={onChange} />);
    listAround(screen.getByText('北京市'), 'onLayout').props.onLayout();
    await screen.rerender(<LateOwner chosen={1} onChange={onChange} />);
    await passFrames();
    expect(onChange).not.toHaveBeenCalled();
    expect(scrollerAround(screen.getByText('北京市')).y).toBe(row);
  });

  test('goes to the row that its owner chooses instead', async () => {
    const Sheet = (
      <WheelSheet
        visible
        columns={[['1日', '2日', '3日']]}
        settle={() => [1]}
        onConfirm={() => {}}
        onCancel={() => {}}
      />
    );
    await render(Sheet);
    fling(screen.getByText('1日'), 2 * row);
    await passFrames();
    expect(scrollerAround(screen.getByText('1日')).y).toBe(row);
  });
});

test('the page scrolls on after an item that is let go before it is seen to be lifted', async () => {
  jest.useFakeTimers();
  await render(
    <GridScroll>
      <DraggableGrid
        width={390}
        numColumns={4}
        data={[{ key: '正面' }]}
        renderItem={({ key }) => <Text>{key}</Text>}
        onDragRelease={() => {}}
      />
    </GridScroll>,
  );
  const cell = listAround(screen.getByText('正面'), 'onStartShouldSetResponderCapture').props;
  await act(async () => {
    cell.onStartShouldSetResponderCapture({ nativeEvent: { touches: [{}] }, touchHistory: { numberActiveTouches: 1 } });
    jest.advanceTimersByTime(250);
    cell.onTouchEnd();
  });
  expect(scrollerAround(screen.getByText('正面')).props.scrollEnabled).toBe(true);
});

test('a region starts on the given names, and another province on its first city', async () => {
  const onConfirm = jest.fn();
  await render(
    <RegionPicker visible value={['浙江省', '杭州市', '西湖区']} onConfirm={onConfirm} onCancel={() => {}} />,
  );
  await screen.findByRole('button', { name: '西湖区', selected: true });
  await press('宁波市');
  await press('确认');
  expect(onConfirm).toHaveBeenLastCalledWith(['浙江省', '宁波市', '海曙区']);
  await press('江苏省');
  await press('确认');
  expect(onConfirm).toHaveBeenLastCalledWith(['江苏省', '南京市', '玄武区']);
});

test.each([
  ['a', 2, 'bcaXd'],
  ['d', 0, 'dabXc'],
  ['b', 4, 'acdXb'],
  ['c', 1, 'acbXd'],
])('a grid with a fixed place moves %s to position %i as %s', (key, position, order) => {
  const items = [...'abcXd'].map((one) => ({ key: one, disabledReSorted: one === 'X' }));
  const moved = items.find((item) => item.key === key);
  expect(moved && moveItem(items, moved, position).map((item) => item.key)).toEqual([...order]);
});
