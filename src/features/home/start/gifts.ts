/** What each verification brings, and the `type` that claims it. */
export const gifts = {
  merchant: { type: 2, typeName: '同行', points: 200 },
  student: { type: 1, typeName: '学员', points: 300 },
} as const;
