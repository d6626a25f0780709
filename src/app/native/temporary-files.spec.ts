import { Capacitor } from '@capacitor/core';
import { Camera } from './camera';
import { SocialSharing } from './social-sharing';
import { deleteLeftovers } from './temporary-files';

type Options = Record<string, unknown>;

/** Simulates a phone whose temporary folder holds `files`, and the plugins that write, read and delete there. */
function phone(files: string[]) {
  const under = (path: unknown) => files.filter((file) => file.startsWith(`${path as string}/`));
  const remove = (gone: string[]) => gone.forEach((file) => files.splice(files.indexOf(file), 1));
  const services: Record<string, Record<string, (options: Options) => unknown>> = {
    Filesystem: {
      readdir: () => ({
        files: [...new Set(files.map((file) => file.split('/')[0]))].map((name) => ({
          name,
          type: files.includes(name) ? 'file' : 'directory',
        })),
      }),
      writeFile: ({ path }) => ({ uri: `file:///tmp/${files[files.push(path as string) - 1]}` }),
      deleteFile: ({ path }) => remove([path as string]),
      rmdir: ({ path }) => {
        if (!under(path).length) throw new Error('Folder does not exist.');
        remove(under(path));
      },
    },
    Camera: {
      requestPermissions: () => ({ camera: 'granted' }),
      takePhoto: () => {
        files.push('capture.jpg', 'result.jpg');
        return { webPath: 'data:image/jpeg,photo' };
      },
    },
    Share: { share: () => ({}) },
  };
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  Object.assign(Capacitor, {
    PluginHeaders: Object.entries(services).map(([name, methods]) => ({
      name,
      methods: Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
    })),
    nativePromise: async (service: string, method: string, options: Options) => services[service][method](options),
  });
  return services;
}

describe('the temporary folder of a phone', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    Object.assign(Capacitor, { PluginHeaders: undefined });
  });

  it('drops a photo once it has been read, and keeps files that are not the app’s', async () => {
    const files = ['WebView/cache'];
    phone(files);
    const photo = await new Camera().getPicture();
    expect(await photo.text()).toBe('photo');
    await vi.waitFor(() => expect(files).toEqual(['WebView/cache']), 20_000);
  });

  it.each([
    ['completed', () => ({}), true],
    ['cancelled', () => Promise.reject(new Error('Share canceled')), false],
  ])('keeps a document for a minute after sharing is %s: the other app may read it late', async (_, share, shared) => {
    const files: string[] = [];
    phone(files).Share['share'] = share;
    vi.useFakeTimers();
    const open = await new SocialSharing().prepare('', '', 'data:image/png;base64,AAAA');
    expect(await open()).toBe(shared);
    await vi.advanceTimersByTimeAsync(59_000);
    expect(files).toEqual([expect.stringMatching(/^shared\/\d+\/qrcode\.png$/)]);
    await vi.advanceTimersByTimeAsync(1000);
    expect(files).toEqual([]);
  });

  it('is cleared of files that were left when the app was killed', async () => {
    const files = ['capture.jpg', 'shared/1/a.pdf', 'shared/2/b.pdf', 'WebView/cache'];
    phone(files);
    await deleteLeftovers();
    expect(files).toEqual(['WebView/cache']);
  });
});
