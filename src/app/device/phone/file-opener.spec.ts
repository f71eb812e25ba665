import { PhoneFileOpener } from './file-opener';

const open = vi.hoisted(() => vi.fn());
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  // As an iPhone does it with a new file that has no extension.
  Filesystem: { writeFile: async ({ path }: { path: string }) => ({ uri: `file:///caches/${path}/` }) },
}));
vi.mock('@capacitor-community/file-opener', () => ({ FileOpener: { open } }));

it('shows a file that an iPhone takes for a folder', async () => {
  // Past the question whether this is a phone, which is answered once for all tests.
  await new PhoneFileOpener()['openInViewer']({ name: 'TX12', type: 'application/pdf', content: 'JVBERi0=' });
  expect(open).toHaveBeenCalledWith({
    filePath: 'file:///caches/opened-files/TX12',
    contentType: 'application/pdf',
  });
});
