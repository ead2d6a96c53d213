import type { IdentChoice } from '@/features/inbound/types';

/** The authentication that comes with a listed item: 0 none, 1 by photos, 2 in hand. */
export type ServiceKind = 0 | 1 | 2;

export const serviceNames = ['', '图片鉴定', '实物鉴定'] as const;

export const serviceOf = ({ ident_type, ident_type_detection }: Partial<Record<keyof IdentChoice, number>>) =>
  ident_type === 1 ? 1 : ident_type_detection === 1 ? 2 : 0;

export const serviceFields = (kind: ServiceKind) => [{}, { ident_type: 1 }, { ident_type_detection: 1 }][kind];
