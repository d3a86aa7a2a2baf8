/**
 * Names in the cache: the folders of photos and their smaller copies, and the contracts and other papers that were
 * read.
 */
const personal = /^(Camera|Image(Picker|Manipulator))$|\.pdf(\.tmp)?$/;

/** Deletes what the phone's own parts left of photos and documents in the app's cache. */
export async function dropFiles(): Promise<void> {
  const { fs } = (await import('react-native-blob-util')).default;
  const cache = fs.dirs.CacheDir;
  const names = await fs.ls(cache);
  await Promise.allSettled(names.filter(name => personal.test(name)).map(name => fs.unlink(`${cache}/${name}`)));
}

const picture = /\/caches?\/(Camera|Image(Picker|Manipulator))\//i;

/** Deletes the file of a photo that is in memory by now, if it lies in the app's cache: people's own photos stay. */
export async function dropPhoto(uri: string): Promise<void> {
  if (!uri.startsWith('file:') || !picture.test(uri)) return;
  const { fs } = (await import('react-native-blob-util')).default;
  await fs.unlink(decodeURI(uri.replace(/^file:\/\//, ''))).catch(() => {}); // the next start deletes it
}
