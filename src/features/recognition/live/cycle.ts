import { mean } from 'es-toolkit/math/mean';
import { NeededJewelry } from '../categories';
import type { DetectionEntry } from '../types';

export interface DetectionRules {
  labels: string[];
  leastConfidence: number;
  /** The least share of the frame that a piece of jewellery must fill. */
  jewelryShare: number;
  /** A well-framed thing leaves the last guidance standing until the capture. */
  keepsGuidance?: boolean;
}

export const guidanceTexts = {
  noObject: 'AI未识别到物体，请点击下方拍照按钮，手动提交',
  tooSmall: '识别商品太小，请靠近主体',
  tooBig: '识别商品太大，请远离主体',
  tooMany: '数量较多，请靠近要识别的商品',
};

export interface Cycle {
  /** Only `feedback` and `sampling` heed the detector, and only `sampling` leads to `steady`. */
  phase: 'scanning' | 'feedback' | 'sampling' | 'steady' | 'held';
  guidance?: keyof typeof guidanceTexts;
  metaData: DetectionEntry[];
  /** The areas of the well-framed boxes that came in a row. */
  samples: number[];
  /** Something was well framed since the start, so the cycle no longer gives up. */
  hasFramed?: boolean;
}

export const cycleIn = (phase: Cycle['phase']): Cycle => ({ phase, metaData: [], samples: [] });

const shares = { feedback: 0.2, sampling: 0.3, most: 0.95 };
const samplesNeeded = 10;
const mostSpread = 0.2;

/** The cycle after the detector has reported what it sees. */
export function judge(cycle: Cycle, found: DetectionEntry[], rules: DetectionRules, frameArea: number): Cycle {
  const isSampling = cycle.phase === 'sampling';
  if (!isSampling && cycle.phase !== 'feedback') return cycle;
  const metaData = found.filter(
    ({ category = '', confidence }) => rules.labels.includes(category) && confidence >= rules.leastConfidence,
  );
  const broken = (guidance?: Cycle['guidance']) => ({ ...cycle, guidance, metaData, samples: [] });

  const [entry, second] = metaData;
  if (!entry) return isSampling ? broken() : cycle;
  if (second) return broken('tooMany');

  const area = (entry.drawBox?.width ?? 0) * (entry.drawBox?.height ?? 0);
  const isJewelry = NeededJewelry.includes(entry.category ?? '') && entry.confidence >= 0.9;
  const least = isSampling ? (isJewelry ? rules.jewelryShare : shares.sampling) : shares.feedback;
  if (area / frameArea < least) return broken('tooSmall');
  if (area / frameArea > shares.most) return broken('tooBig');
  if (!isSampling) return broken();

  const samples = [...cycle.samples, area];
  const framed = { ...broken(rules.keepsGuidance ? cycle.guidance : undefined), hasFramed: true };
  if ((Math.max(...samples) - Math.min(...samples)) / mean(samples) >= mostSpread) return framed;
  return samples.length < samplesNeeded ? { ...framed, samples } : { ...broken(), phase: 'steady' };
}
