/** Holds shared documents, within the app's temporary folder. Beside it lie the camera's photos. */
const SHARED = 'shared';

/** Puts a document (Base64) where other apps can read it, until `forget` is called. */
export async function lend(name: string, data: string): Promise<{ uri: string; forget: () => Promise<void> }> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const folder = { path: `${SHARED}/${Date.now()}`, directory: Directory.Temporary, recursive: true };
  const { uri } = await Filesystem.writeFile({ ...folder, path: `${folder.path}/${name}`, data });
  return { uri, forget: () => Filesystem.rmdir(folder) };
}

/** Deletes the photos; a plugin may leave several per shot. Folders belong to others, such as the web view. */
export async function deletePhotos(): Promise<void> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const directory = Directory.Temporary;
  const { files } = await Filesystem.readdir({ path: '', directory });
  const photos = files.filter(({ type }) => type === 'file');
  await Promise.all(photos.map(({ name }) => Filesystem.deleteFile({ path: name, directory })));
}

/** Deletes the files that were left when the app was killed. */
export async function deleteLeftovers(): Promise<void> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const shared = Filesystem.rmdir({ path: SHARED, directory: Directory.Temporary, recursive: true });
  // Usually there is nothing to delete, which counts as a failure.
  await Promise.allSettled([shared, deletePhotos()]);
}
