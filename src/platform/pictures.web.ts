import type { Source, Taken } from './pictures';

/**
 * Lets people choose files, or opens a camera. A file that isn't a picture comes, too, without a size: it must not take
 * the others with it.
 */
export async function choosePictures(from: Source, limit = 1): Promise<Taken[]> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: limit > 1, hidden: true });
  if (from !== 'gallery') input.capture = from === 'face' ? 'user' : 'environment';
  document.body.append(input); // older browsers forget one that isn't on the page
  await new Promise(resolve => {
    input.addEventListener('change', resolve);
    input.addEventListener('cancel', resolve);
    // Older browsers don't say that their dialog was closed without a file. So people have given up if they touch the
    // page again and no file comes within five seconds. A touch may also come before the dialog, which takes the focus.
    const listen = () => window.addEventListener('pointerdown', touched, { once: true });
    const touched = () => setTimeout(() => (document.hasFocus() ? resolve(undefined) : listen()), 5000);
    setTimeout(listen, 1000);
    input.click();
  });
  input.remove();
  return Promise.all(Array.from(input.files ?? [], file => measured({ uri: URL.createObjectURL(file) })));
}

/** A picture with its true size: a camera tells the one that it had before the phone was turned. */
export const measured = ({ uri }: Pick<Taken, 'uri'>): Promise<Taken> =>
  new Promise(resolve => {
    const image = new Image();
    const tell = () => resolve({ uri, width: image.naturalWidth, height: image.naturalHeight });
    image.addEventListener('load', tell);
    image.addEventListener('error', tell);
    image.src = uri;
  });
