import { useEffect, useEffectEvent } from 'react';
import { Text } from 'react-native';
import { Input } from '@/ui/form/Input';
import type { Command, EditorPageProps } from '../EditorPage';

/** Tests have no web view: they type the HTML itself, and what is inserted goes to its end. */
export default function EditorPage({ html, commands, onChange, onLink }: EditorPageProps) {
  const carryOut = useEffectEvent((command?: Command) => command && 'html' in command && onChange(html + command.html));
  useEffect(() => {
    carryOut(commands?.at(-1));
  }, [commands]);
  const links = commands ? [] : [...html.matchAll(/<a href="([^"]+)">([^<]+)/g)];
  return (
    <>
      <Input placeholder="笔记正文" editable={Boolean(commands)} value={html} onChangeText={onChange} />
      {links.map(([link, url = '', title]) => (
        <Text key={link} onPress={() => onLink(url.replaceAll('&amp;', '&'))}>
          {title}
        </Text>
      ))}
    </>
  );
}
