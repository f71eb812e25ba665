import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Camera, DocumentPicker } from '@app/device/media';
import { WaitDialog } from '@app/device/screen';
import type { ReturnedFile } from '@app/models/picked-file.model';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { MediaUploaderComponent } from './media-uploader.component';

const pdf = '%PDF-1.7 a document';
const file = (content: BlobPart, name = '', type = '') => new File([content], name, { type });
const limit = 5_242_880;

async function pick(
  picked: File | 'too large' | undefined | Error,
): Promise<{ result: ReturnedFile; told: string[] }> {
  const told: string[] = [];
  const wait = { show: vi.fn(), hide: vi.fn() };
  const documents = { pick: async () => (picked instanceof Error ? Promise.reject(picked) : picked) };
  TestBed.configureTestingModule({
    providers: [
      { provide: Camera, useValue: {} },
      { provide: DocumentPicker, useValue: documents },
      { provide: WaitDialog, useValue: wait },
      { provide: OverlayService, useValue: { once: (open: () => unknown) => open() } },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
      { provide: MessagesService, useValue: { showErrorToast: (text = 'the default') => told.push(text) } },
    ],
  }).overrideComponent(MediaUploaderComponent, { set: { template: '', imports: [] } });
  const uploader = TestBed.createComponent(MediaUploaderComponent).componentInstance;
  uploader.allowedTypes = ['pdf', 'JPG'];
  const result = new Promise<ReturnedFile>(resolve => uploader.returnFile.subscribe(resolve));
  uploader.choose('file');
  await result;
  expect(wait.hide).toHaveBeenCalledTimes(1);
  return { result: await result, told };
}

it.each([
  ['a document', file(pdf, 'a.pdf', 'application/pdf')],
  ['a document whose type only its name tells', file(pdf, 'A.PDF')],
  ['a document whose type only its content tells', file(pdf, '', 'application/octet-stream')],
])('hands over %s', async (_, picked) => {
  const { result, told } = await pick(picked);
  expect(told).toEqual([]);
  expect(result).toMatchObject({
    status: 'success',
    attachment: {
      type: 'document',
      mimeType: 'application/pdf',
      file: `data:application/pdf;base64,${btoa(pdf)}`,
    },
  });
  expect((result as { data: FormData }).data.get('file')).toMatchObject({ size: pdf.length });
});

it.each([
  ['a pick that the user gave up', undefined, []],
  ['a refused permission', new Error('refused'), ['the default']],
  ['an empty file', file('', 'a.pdf', 'application/pdf'), ['the default']],
  ['a file of another type', file('text', 'a.txt', 'text/plain'), ['errors.attchmentAllowedTypes']],
  ['a file that the phone didn’t read', 'too large' as const, ['errors.fileMaxSize']],
  ['a file just over the limit', file(new Uint8Array(limit + 1), 'a.pdf'), ['errors.fileMaxSize']],
])('ends without a file after %s', async (_, picked, told) => {
  expect(await pick(picked)).toMatchObject({ result: { status: 'fail' }, told });
});

it('takes a picture whose type the back end writes in its own way', async () => {
  expect((await pick(file('picture', '', 'image/jpeg'))).result.status).toBe('success');
});

it('takes a file that is just as large as the limit', async () => {
  expect((await pick(file(new Uint8Array(limit), 'a.pdf'))).result.status).toBe('success');
});
