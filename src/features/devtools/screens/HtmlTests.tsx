/*
 * Shows the app's HTML view with four kinds of content limits in turn: a full note, a one-line
 * summary cut from that same note, and short rules with their own stylesheet, followed by a QR
 * code. All the content is fixed, and the test beside it counts the links in `note`, so changes to
 * its anchors affect that test too.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { HtmlView } from '@/ui/html/HtmlView';
import { QrCode } from '@/ui/image/QrCode';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

const picture = (view: string) => `${buildSettings.baseUrl}pictures/goods/flap-corvelle-black-quilt-gold-0/${view}.jpg`;

/**
 * The note mixes headings, nested lists, an empty line, pictures side by side and one sized in
 * percent. It also holds an anchor with a `javascript:` address and a script element, to show what
 * the view makes of them.
 */
const note = `
<h2>菱格链条包鉴定笔记</h2>
<p>先看<b>走线</b>，再看<b>五金</b>：每英寸 11 针，<u>针距均匀</u>，转锁背面有<del>烫金</del>刻印。</p>
<div style="display: flex;flex-direction: row"><img src="${picture('front')}"><img src="${picture('detail')}"></div>
<ol><li>正面菱格左右对称</li><li>链条手感沉，链节无缝<ul><li>镀层均匀</li><li>皮条不起毛边</li></ul></li><li>内里标签字体</li></ol>
<div><br></div>
<p>更多资料见 <a href="https://www.velquor.example/school">商学院课程</a>，或<a href="javascript:alert(1)">此处</a>。</p>
<img style="width:60%" src="${picture('back')}"><script>alert(1)</script>`;

/**
 * Sizes for `p` only, handed to the rules card alone; the note and the summary are drawn without
 * it.
 */
const stylesheet = { p: { fontSize: scaleSizeW(32), lineHeight: scaleSizeW(48) } };

/** Rich text as notes, rules and brand stories hold it, and codes to scan. */
export default function HtmlTests() {
  // The summary is made in two steps whose order matters: pictures become the word in brackets
  // first, since the second step would drop their tags without a trace. That step removes each tag
  // whose name doesn't begin with b, so `<p>先看<b>走线</b>` becomes `先看<b>走线</b>`. The rules card
  // leaves a `<b>` unclosed, which tries the view on markup that isn't well formed.
  return (
    <PageFrame title="图文与二维码">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <HtmlView value={note} />
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>一行摘要</Text>
          <HtmlView
            value={`<div>${note.replace(/<img[^>]*>/g, '[图片]').replace(/<(?!\/?b)[^>]*>/g, '')}</div>`}
            nodeComponentProps={{ numberOfLines: 1 }}
            textComponentProps={{ style: { color: colors.caption } }}
          />
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>使用规则</Text>
          <HtmlView value="<p>1、满 1000 元可用；</p><p>2、每单限用一张，<b>不可叠加。</p>" stylesheet={stylesheet} />
        </View>
        <View style={[styles.card, styles.code]}>
          <QrCode value="课程签到 20250615" size={200} color={colors.text} />
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: { ...textStyles.value, marginBottom: scaleSizeW(16), fontWeight: 'bold' },
  code: { alignItems: 'center' },
});
