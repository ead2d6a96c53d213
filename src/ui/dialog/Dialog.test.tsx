import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Component, type ComponentType } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { AlertView } from './AlertView';
import {
  ConfirmDialog,
  ConfirmDialog2,
  ConfirmDialog3,
  type ConfirmDialogProps,
  type ConfirmObj,
  FixedConfirmDialog,
} from './ConfirmDialog';
import { ConfirmMask } from './ConfirmMask';
import { Dialog } from './Dialog';
import { NoticeMask } from './NoticeMask';
import { ToastOutlet } from './ToastOutlet';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

interface OwnerProps {
  dialog: ComponentType<ConfirmDialogProps>;
  stateKey: string;
}

/** A screen that keeps two questions in its state and opens one of them by changing its record. */
class Owner extends Component<OwnerProps, Record<string, ConfirmObj>> {
  state: Record<string, ConfirmObj> = {
    confirmObj: { visible: false, content: '删除商品？' },
    confirmObj3: { visible: false, content: '删除商品？' },
  };
  componentDidMount() {
    const { stateKey } = this.props;
    const obj = this.state[stateKey];
    if (!obj) return;
    obj.visible = true;
    this.setState({ [stateKey]: obj });
  }
  render() {
    const { dialog: Dialog, stateKey } = this.props;
    const obj = this.state[stateKey];
    return obj && <Dialog self={this} obj={obj} handleConfirm={jest.fn()} />;
  }
}

test.each([
  ['ConfirmDialog', ConfirmDialog, 'confirmObj'],
  ['ConfirmDialog2', ConfirmDialog2, 'confirmObj'],
  ['ConfirmDialog3', ConfirmDialog3, 'confirmObj3'],
  ['FixedConfirmDialog', FixedConfirmDialog, 'confirmObj'],
])('%s: cancel and the back key hide the question in its owner', async (_, dialog, stateKey) => {
  await render(<Owner dialog={dialog} stateKey={stateKey} />);
  expect(screen.getByText('删除商品？')).toBeOnTheScreen();
  await press('取消');
  expect(screen.queryByText('删除商品？')).toBeNull();

  await render(<Owner dialog={dialog} stateKey={stateKey} />);
  await pressBack();
  expect(screen.queryByText('删除商品？')).toBeNull();
});

test('a press on the confirming button counts once until its promise has settled', async () => {
  let finish = () => {};
  const handleConfirm = jest.fn(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  await render(<ConfirmMask visible title="提交订单？" handleClose={jest.fn()} handleConfirm={handleConfirm} />);
  await press('确认');
  await press('确认');
  expect(handleConfirm).toHaveBeenCalledTimes(1);
  await act(finish);
  await press('确认');
  expect(handleConfirm).toHaveBeenCalledTimes(2);
});

test('a press on a question that its owner has just closed does nothing', async () => {
  const obj = { visible: true, content: '删除商品？' };
  const handleConfirm = jest.fn(() => {
    obj.visible = false;
  });
  await render(<ConfirmDialog obj={obj} handleConfirm={handleConfirm} />);
  await press('确定');
  await press('确定');
  expect(handleConfirm).toHaveBeenCalledTimes(1);
});

test('without a cancel button the back key leaves an alert open, and closes a notice', async () => {
  const answer = jest.fn();
  await render(<AlertView visible title="反馈成功" confirm={{ text: '确认', onPress: answer }} />);
  await pressBack();
  expect(answer).not.toHaveBeenCalled();

  await render(<NoticeMask show title="提示" msg="已提交" handleConfirm={answer} />);
  await pressBack();
  await fireEvent.press(screen.getByTestId('mask'));
  expect(answer).toHaveBeenCalledTimes(2);
});

test('a toast shows once, above the open window', async () => {
  const app = (isVisible: boolean) => (
    <>
      <ConfirmMask visible={isVisible} title="提交订单？" handleClose={jest.fn()} handleConfirm={jest.fn()} />
      <ToastOutlet />
    </>
  );
  await render(app(true));
  await act(() => ToastBox.show('请填写金额'));
  expect(screen.getAllByText('请填写金额')).toHaveLength(1);
  await screen.rerender(app(false));
  expect(screen.getAllByText('请填写金额')).toHaveLength(1);
});

test.each([false, true])('a dialog makes room for the keyboard and hears the back key (isView: %s)', async (isView) => {
  const cancel = jest.fn();
  await render(<Dialog visible isView={isView} title="创建寄卖传送" onCancel={cancel} />);
  const frame = () => screen.container.queryAll(({ props }) => props.onLayout)[0];
  const layout = { x: 0, y: 0, width: 390, height: 844 };
  await act(async () => frame()?.props.onLayout({ persist: () => undefined, nativeEvent: { layout } }));
  await act(async () => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 544, height: 300 } }));
  expect(frame()).toHaveStyle({ paddingBottom: 300 });
  await pressBack();
  expect(cancel).toHaveBeenCalledTimes(1);
});

test('a dialog shows that a request of its own is under way, but none from before it opened', async () => {
  const spinner = () => screen.queryByLabelText('加载中', { includeHiddenElements: true });
  const endOlder = holdSpinner();
  await render(<Dialog visible confirmText="确定" />);
  expect(spinner()).toBeNull();
  await act(async () => endOlder());
  const [end] = await act(async () => [holdSpinner()]);
  expect(spinner()).not.toBeNull();
  await act(async () => end?.());
  expect(spinner()).toBeNull();
});
