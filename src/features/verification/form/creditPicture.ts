import { buildSettings } from '@/core/config';

/** The examples lie where the image host has them; the empty forms of certificates are put beside them. */
const paths = {
  wechat: 'vqo-bus/credit/icon_example_wx.jpeg',
  badge: 'vqo-bus/credit/icon_example_student2.jpeg',
  diploma: 'vqo-bus/credit/icon_example_student.jpeg',
  studentCard: 'vqo-bus/credit/icon_student_iden.jpeg',
  invitation: 'vqo-img/code-invite-pic1.png',
  invited: 'vqo-img/code-invite-pic2.png',
  newTemplate: 'template-new.png',
  oldTemplate: 'template-old.png',
};

export type CreditPicture = keyof typeof paths;

export const creditPicture = (name: CreditPicture) => buildSettings.creditPictures + paths[name];
