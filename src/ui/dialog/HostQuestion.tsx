import { useSyncExternalStore } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { answerQuestion, currentQuestion, subscribeQuestions } from '@/host/question';
import { Touch } from '../Touch';
import { Window } from './Window';

/** A question of the phone's system or of another program; looks like theirs, not like the app's own. */
export function HostQuestion() {
  const question = useSyncExternalStore(subscribeQuestions, currentQuestion);
  const { title, message, facts = [], picture, buttons = [], looks = [], cancel } = question ?? {};
  return (
    <Window
      visible={question !== undefined}
      onRequestClose={() => {
        if (cancel !== undefined) answerQuestion(cancel);
      }}
    >
      <View style={styles.dim}>
        <View style={styles.sheet}>
          {picture && <Image source={{ uri: picture }} style={styles.picture} />}
          {title && <Text style={styles.title}>{title}</Text>}
          {message && <Text style={styles.message}>{message}</Text>}
          {facts.map(([label, value]) => (
            <View key={label} style={styles.fact}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))}
          <View style={buttons.length > 2 ? styles.column : styles.row}>
            {buttons.map((text, index) => (
              <Touch
                key={text}
                style={[styles.button, buttons.length <= 2 && styles.half, looks[index] === 'main' && styles.main]}
                onPress={() => answerQuestion(index)}
              >
                <Text style={[styles.caption, captions[looks[index] ?? 'plain']]}>{text}</Text>
              </Touch>
            ))}
          </View>
        </View>
      </View>
    </Window>
  );
}

const captions = StyleSheet.create({ main: { color: '#F4F4F6' }, warning: { color: '#B3261E' }, plain: {} });

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'flex-end', padding: 12, backgroundColor: 'rgba(0,0,0,0.45)' },
  sheet: { padding: 24, borderRadius: 28, backgroundColor: '#F4F4F6' },
  picture: { width: 56, height: 56, marginBottom: 16, borderRadius: 14, alignSelf: 'center' },
  title: { color: '#1B1B1F', fontSize: 19, lineHeight: 26, fontWeight: '600', textAlign: 'center' },
  message: { marginTop: 10, color: '#5E5E66', fontSize: 15, lineHeight: 22, textAlign: 'center' },
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, marginTop: 14 },
  label: { flexShrink: 0, color: '#5E5E66', fontSize: 15 },
  value: { flexShrink: 1, minWidth: 0, color: '#1B1B1F', fontSize: 15, fontWeight: '600', textAlign: 'right' },
  row: { flexDirection: 'row', gap: 10, marginTop: 24 },
  column: { gap: 8, marginTop: 24 },
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: '#E3E3E8',
  },
  main: { backgroundColor: '#1B1B1F' },
  half: { flex: 1 },
  caption: { color: '#1B1B1F', fontSize: 16, fontWeight: '500' },
});
