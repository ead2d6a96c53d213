/*
 * Checks the form rows through what a user sees and presses: the messages with which `DataCell`
 * refuses a value, when an `InputView` can be pressed, and how `InputView3` marks and reports
 * choices.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DataCell, type DataCellProps, type DataCellRef } from './DataCell';
import { InputView } from './InputView';
import { InputView3 } from './InputView3';

const cell = { name: '收货人', type: 'select' } as const;
/**
 * Sets its message on every call, and only the length decides the result: "138" has 3 characters,
 * not 11, and fails.
 */
const isPhone: DataCellProps['verify'] = ({ value }, setMessage) => {
  setMessage('手机号不正确');
  return String(value).length === 11;
};

// Each row gives a name, the props and the message expected after the check, where undefined
// stands for a cell that passes. A required 0 counts as filled in.
test.each<[string, DataCellProps, string | undefined]>([
  ['an empty required one', { ...cell, required: true, value: '' }, '必填项未填'],
  ['a required zero', { ...cell, required: true, value: 0 }, undefined],
  ['an empty optional one', cell, undefined],
  ['an optional one with a check of its own', { ...cell, value: '138', verify: isPhone }, '手机号不正确'],
  ['a required one that its own check lets pass', { ...cell, required: true, verify: () => true }, undefined],
])('a cell checks itself: %s', async (_, props, message) => {
  const ref = createRef<DataCellRef>();
  await render(<DataCell ref={ref} {...props} />);
  await act(() => expect(ref.current?.verify()).toBe(!message));
  // Without a message the query gives null, and the optional chain turns that into the undefined
  // of the table.
  expect(screen.queryByText(/必填|不正确/)?.props.children).toBe(message);
  // A new value must clear the message without another call of `verify`.
  await screen.rerender(<DataCell ref={ref} {...props} value="13800000001" />);
  expect(screen.queryByText(/必填|不正确/)).toBeNull();
});

test('a form row shows its placeholder for 0, and is a button only when something follows from a press', async () => {
  const open = jest.fn();
  await render(<InputView label="客户" mode={2} value={0} placeholder="请选择" onTapMore={open} />);
  await fireEvent.press(screen.getByRole('button', { name: '客户 请选择' }));
  expect(open).toHaveBeenCalledTimes(1);
  await screen.rerender(<InputView label="客户" mode={1} value="苏婉清" />);
  // The row keeps its button role without `onTapMore`, but is disabled.
  expect(screen.getByRole('button', { name: '客户 苏婉清' })).toBeDisabled();
});

test.each([
  ['DataCell', (open: () => void) => <DataCell {...cell} callback={open} />],
  ['InputView', (open: () => void) => <InputView label="收货人" mode={2} onTapMore={open} />],
])('a choice in a %s opens by a tap on its name too', async (_, draw) => {
  const open = jest.fn();
  await render(draw(open));
  await fireEvent.press(screen.getByText('收货人'));
  expect(open).toHaveBeenCalledTimes(1);
});

test('a choice row marks what its screen says, and reports every press', async () => {
  const choose = jest.fn();
  // `tabSel` is a string here although presses report numbers, so this covers the comparison as
  // text too.
  await render(<InputView3 label="类型" tabs={['回收', '寄卖']} tabSel="1" onTapSel={choose} />);
  expect(screen.getByRole('radio', { name: '寄卖' })).toBeChecked();
  await fireEvent.press(screen.getByRole('radio', { name: '寄卖' }));
  await fireEvent.press(screen.getByRole('radio', { name: '回收' }));
  expect(choose.mock.calls).toEqual([[1], [0]]);
  // The props never changed, so the mark must stay although 回收 was pressed last.
  expect(screen.getByRole('radio', { name: '寄卖' })).toBeChecked();
});
