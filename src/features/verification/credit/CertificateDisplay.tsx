import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { QrCode } from '@/ui/image/QrCode';
import { MainButton } from '@/ui/MainButton';
import { glide, useMotion } from '@/ui/motion';
import { layout } from '@/ui/page/layout';
import type { Shot } from '@/ui/share/picture';
import { ShotView } from '@/ui/share/ShotView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { look } from '../form/styles';
import type { HonorWall, HonourCertificate } from '../types';
import { wallLink } from './honourShare';

interface CertificateDisplayProps {
  certificate: HonourCertificate;
  wall: HonorWall;
  /** The part that a poster is taken of. */
  poster: Shot;
  /** While the poster is taken, the wall's code stands in the place of the buttons. */
  isPosing: boolean;
  onShare: (kind: 'poster' | 'picture') => void;
  onClose: () => void;
}

const stepTime = 500;
const steps = [0.5, 1, 1.5, 2, 0];

/** Brings one certificate forward; when it has swung into place, it offers to share it. */
export function CertificateDisplay({ certificate, wall, poster, isPosing, onShare, onClose }: CertificateDisplayProps) {
  const swing = useMotion(0);
  const pulse = useMotion(0);
  const [isSettled, setSettled] = useState(false);

  useEffect(() => {
    const motion = Animated.parallel([
      Animated.sequence(steps.map((value) => glide(swing, value, stepTime))),
      Animated.loop(Animated.sequence([glide(pulse, 1, 1000), glide(pulse, 0, 1000)])),
    ]);
    motion.start();
    const timer = setTimeout(() => setSettled(true), steps.length * stepTime);
    return () => {
      motion.stop();
      clearTimeout(timer);
    };
  }, [swing, pulse]);

  const inputRange = [0, 0.5, 1, 1.5, 2];
  const transform = [
    { scale: swing.interpolate({ inputRange, outputRange: [1, 1.04, 1.08, 1.04, 1] }) },
    { rotate: swing.interpolate({ inputRange, outputRange: ['0deg', '-3deg', '0deg', '3deg', '0deg'] }) },
  ];
  return (
    <Overlay isFirm style={styles.layer} onClose={onClose}>
      <ShotView ref={poster} style={styles.poster}>
        <Animated.View
          style={{ opacity: isPosing ? 1 : pulse.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1] }) }}
        >
          <Icon name="medal" size={88} color={gold} />
        </Animated.View>
        <Text style={styles.name}>{certificate.name || '荣誉证书'}</Text>
        <Animated.View style={{ transform }}>
          <ImageCustom url={certificate.img} resizeMode="contain" style={styles.picture} />
        </Animated.View>
        {isPosing && (
          <View style={layout.row}>
            <Text style={styles.owner}>扫码查看{wall.nickname}的荣誉墙</Text>
            <View style={styles.code}>
              <QrCode value={wallLink(wall.id)} size={scaleSizeW(150)} />
            </View>
          </View>
        )}
      </ShotView>
      <View style={styles.buttons}>
        {isSettled && !isPosing && (
          <>
            <MainButton kind="white" title="分享证书" style={look.wide} onPress={() => onShare('picture')} />
            <MainButton title="生成海报" style={look.wide} onPress={() => onShare('poster')} />
          </>
        )}
      </View>
      <Touch label="收起证书" style={styles.close} onPress={onClose}>
        <Icon name="circle-x" size={64} color={colors.inverse} strokeWidth={1.2} />
      </Touch>
    </Overlay>
  );
}

const gold = '#E8C98A';

const styles = StyleSheet.create({
  layer: { justifyContent: 'center', backgroundColor: colors.text },
  poster: { alignItems: 'center', gap: scaleSizeW(32), padding: scaleSizeW(48), backgroundColor: colors.text },
  name: { color: gold, fontSize: scaleSizeW(40), fontWeight: 'bold', textAlign: 'center' },
  picture: { width: scaleSizeW(654), height: scaleSizeW(462) },
  owner: { ...textStyles.value, flexShrink: 1, color: colors.inverse },
  code: { padding: scaleSizeW(12), backgroundColor: colors.card },
  buttons: { ...layout.row, height: scaleSizeW(88), paddingHorizontal: scaleSizeW(48) },
  close: { alignSelf: 'center', marginTop: scaleSizeW(40), padding: scaleSizeW(16) },
});
