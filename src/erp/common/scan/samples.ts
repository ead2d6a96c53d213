import type { Samples } from '@test/samples';

export const samples: Samples = {
  ScanQRCode: { goods: { params: { showText: true, title: '请扫描商品编码' } } },
};
