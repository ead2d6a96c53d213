import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { emit } from '@/core/emitter';
import { ImagePre, ImagePre2 } from './ImagePre';

const list = '?x-oss-process=style/list-img';
const preview = '?x-oss-process=style/preview-img';

const shown = () => {
  const { source } = screen.getByLabelText('手提包').props;
  return source[0].uri;
};

test('a variant that the image service refuses gives way to the full picture, until the next picture', async () => {
  await render(<ImagePre label="手提包" url={`https://cdn/a.jpg${preview}`} />);
  expect(shown()).toBe(`https://cdn/a.jpg${list}`);
  await fireEvent(screen.getByLabelText('手提包'), 'error', { nativeEvent: { error: '404' } });
  expect(shown()).toBe('https://cdn/a.jpg');

  await screen.rerender(<ImagePre label="手提包" url="https://cdn/b.jpg" />);
  expect(shown()).toBe(`https://cdn/b.jpg${list}`);
  await screen.rerender(<ImagePre label="手提包" url="" />);
  expect(shown()).toBe(`https://cdn/b.jpg${list}`);
  await screen.rerender(<ImagePre label="手提包" url={`https://cdn/a.jpg${preview}`} />);
  expect(shown()).toBe(`https://cdn/a.jpg${list}`);
});

test('pictures that met no network come when the line is back, in their lighter variant', async () => {
  await render(<ImagePre label="手提包" url="https://cdn/a.jpg" />);
  const fail = () => fireEvent(screen.getByLabelText('手提包'), 'error', { nativeEvent: { error: 'offline' } });
  await fail();
  await fail();
  expect(shown()).toBe('https://cdn/a.jpg');
  await act(async () => emit('lineBack'));
  expect(shown()).toBe(`https://cdn/a.jpg${list}`);
});

test('a large picture without an address is an empty box', async () => {
  await render(<ImagePre2 label="手提包" url="https://cdn/a.jpg" />);
  expect(shown()).toBe(`https://cdn/a.jpg${preview}`);
  await screen.rerender(<ImagePre2 label="手提包" url="" />);
  expect(screen.queryByLabelText('手提包')).toBeNull();
});
