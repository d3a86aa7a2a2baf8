/** Where photos and their smaller copies lie, and the contracts and other papers that were read. */
const personal = /^(Camera|Image(Picker|Manipulator))$|\.pdf(\.tmp)?$/;

/** Deletes what the phone's own parts left of photos and documents in the app's cache. */
export async function dropFiles(): Promise<void> {
  const { fs } = (await import('react-native-blob-util')).default;
  const cache = fs.dirs.CacheDir;
  const names = await fs.ls(cache);
  await Promise.allSettled(names.filter(name => personal.test(name)).map(name => fs.unlink(`${cache}/${name}`)));
}
