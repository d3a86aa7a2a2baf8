// A dependency of barcode-detector, not one of ours: the file must be of exactly the version that is used there.
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

/**
 * Most browsers can't read codes natively. Their decoder is loaded from our server; by default the package loads it
 * from a third party.
 */
export async function prepareCodeReader(): Promise<void> {
  if ('BarcodeDetector' in window) return;
  const { setZXingModuleOverrides } = await import('barcode-detector/pure');
  setZXingModuleOverrides({ locateFile: () => reader });
}
