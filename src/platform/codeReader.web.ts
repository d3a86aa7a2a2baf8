// It comes with barcode-detector, for which it was made.
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

/** Most browsers can't read codes; what they need would come from a stranger's server if they weren't told of ours. */
export async function prepareCodeReader(): Promise<void> {
  if ('BarcodeDetector' in window) return;
  const { setZXingModuleOverrides } = await import('barcode-detector/pure');
  setZXingModuleOverrides({ locateFile: () => reader });
}
