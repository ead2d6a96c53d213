import { type BarcodeType, CameraView, scanFromURLAsync } from 'expo-camera';
import { StyleSheet } from 'react-native';

export interface CodeScanViewProps {
  /** May come again and again for the same code. */
  onBarCodeRead: (read: { data: string }) => void;
  /** There is no camera to look through. */
  onMissing: () => void;
}

const barcodeTypes: BarcodeType[] = ['qr', 'ean13', 'ean8', 'upc_a', 'upc_e', 'code39', 'code93', 'code128', 'itf14'];

/** The back camera, reading QR codes and barcodes. */
export const CodeScanView = ({ onBarCodeRead, onMissing }: CodeScanViewProps) => (
  <CameraView
    testID="camera"
    style={StyleSheet.absoluteFill}
    barcodeScannerSettings={{ barcodeTypes }}
    onBarcodeScanned={onBarCodeRead}
    onMountError={onMissing}
  />
);

/** The text of the code in a picture, if there is one. */
export async function readPicture(path: string) {
  const [read] = await scanFromURLAsync(path, barcodeTypes);
  return read?.data;
}
