/** `status` of an application: peer, WeChat account or the older student form. */
export const reviewStatus = { underReview: 0, passed: 1, failed: 2 } as const;

/** `stu_status` of a course: a review, or how far the student has come. */
export const studentStatus = {
  newUnderReview: 1,
  newFailed: 2,
  studying: 3,
  toGraduate: 4,
  graduated: 5,
  underReview: 6,
  failed: 7,
  left: 8,
} as const;
