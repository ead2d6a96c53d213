import { screen } from '@testing-library/react-native';

type Node = NonNullable<ReturnType<typeof screen.toJSON>>;
type Child = Node | string;

const childrenOf = ({ children }: Node) => (children ?? []) as Child[];

const textOf = (node: Child): string =>
  typeof node === 'string'
    ? node
    : childrenOf(node)
        .map(textOf)
        .filter(Boolean)
        .join(node.type === 'Text' ? '' : ' ');

/** One line for each thing that a test can find: "[button] 保存 (disabled)", "[field] 请输入姓名 = 李四", plain texts. */
function linesOf(node: Child): string[] {
  if (typeof node === 'string') return [node];
  const { accessibilityRole, accessibilityLabel, accessibilityState = {}, placeholder, value, testID } = node.props;
  if (node.props['aria-hidden']) return [];
  if (node.type === 'TextInput') return [`[field] ${placeholder ?? accessibilityLabel ?? testID} = ${value ?? ''}`];
  const role = accessibilityRole ?? (accessibilityLabel || testID ? 'element' : undefined);
  if (!role && node.type === 'Text') return [textOf(node)];
  const inside = childrenOf(node).flatMap(linesOf);
  if (!role) return inside;
  const states = Object.keys(accessibilityState).filter((state) => accessibilityState[state] === true);
  const name = accessibilityLabel ?? (textOf(node) || testID);
  const line = `[${role}] ${name}${states.length > 0 ? ` (${states.join(', ')})` : ''}`;
  return [line, ...inside.filter((one) => one.startsWith('['))];
}

/** A search that finds nothing then prints what is on the screen in front, in place of a thousand lines of views. */
export function printOutline() {
  const { toJSON } = screen;
  screen.toJSON = () => {
    const json = toJSON();
    return json && { ...json, children: linesOf(json) as unknown as Node['children'] };
  };
}
