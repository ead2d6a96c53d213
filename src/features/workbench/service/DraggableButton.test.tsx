import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PanResponder } from 'react-native';
import * as emitter from '@/core/emitter';
import { DraggableButton } from './DraggableButton';

test('the page stays locked from the touch to the end of the drag', async () => {
  jest.useFakeTimers();
  const create = jest.spyOn(PanResponder, 'create');
  const emit = jest.spyOn(emitter, 'emit');
  await render(<DraggableButton show spaceY={100} />);
  const drag = create.mock.calls[0]?.[0];
  const move = [{}, { dx: 0, dy: -40 }] as [never, never];
  const button = screen.getByRole('button', { name: '联系专属客服' });

  await fireEvent(button, 'pressIn');
  await act(async () => drag?.onPanResponderGrant?.(...move));
  await fireEvent(button, 'pressOut');
  expect(emit).not.toHaveBeenCalledWith('onPanResponder', true);
  await act(async () => drag?.onPanResponderRelease?.(...move));
  expect(emit).toHaveBeenLastCalledWith('onPanResponder', true);
});
