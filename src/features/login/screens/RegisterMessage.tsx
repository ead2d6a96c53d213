import { StyleSheet, Text, View } from 'react-native';
import { setSpText } from '@/core/screen';
import { PageTop } from '@/ui/PageTop';

/** Will register a new account as the seller or the buyer it chose to be. */
export default function RegisterMessage() {
  return (
    <View style={styles.page}>
      <PageTop title="注册" />
      <Text style={styles.text}>RegisterMessage</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  text: { margin: 24, fontSize: setSpText(28), color: '#858B9C' },
});
