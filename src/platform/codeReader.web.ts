// This package is installed with barcode-detector, which needs exactly this file.
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

/**
 * Most browsers can't read codes natively. Loads their decoder from our server; by default it would come from a third
 * party.
 */
export async function prepareCodeReader(): Promise<void> {
  if ('BarcodeDetector' in window) return;
  const { setZXingModuleOverrides } = await import('barcode-detector/pure');
  setZXingModuleOverrides({ locateFile: () => reader });
}
