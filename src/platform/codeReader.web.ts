// This package is installed with barcode-detector, which needs exactly this file.
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

/**
 * Most browsers can't read codes by themselves. The file that they need comes from our server; without this it would
 * come from a stranger's.
 */
export async function prepareCodeReader(): Promise<void> {
  if ('BarcodeDetector' in window) return;
  const { setZXingModuleOverrides } = await import('barcode-detector/pure');
  setZXingModuleOverrides({ locateFile: () => reader });
}
