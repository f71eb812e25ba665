import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { FileOpener } from './file-opener';
import { FileViewer } from './file-viewer';

describe('FileViewer', () => {
  const signedOut = new Subject<void>();
  const opener = { open: vi.fn(), removeFiles: vi.fn() };
  const messages = { showImageAlert: vi.fn(), showErrorToast: vi.fn() };
  let viewer: FileViewer;

  beforeEach(() => {
    vi.resetAllMocks();
    opener.open.mockResolvedValue(undefined);
    opener.removeFiles.mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthenticationService, useValue: { signedOut } },
        { provide: FileOpener, useValue: opener },
        { provide: MessagesService, useValue: messages },
      ],
    });
    viewer = TestBed.inject(FileViewer);
  });

  const pdf = 'JVBERi0xLjQ=';

  it.each([
    ['a data address', 'permit.PDF', `data:application/pdf;base64,${pdf}`, undefined, 'permit.PDF'],
    ['a name without extension', '1234', pdf, undefined, '1234.pdf'],
    ['a name with folders', '../../a/b:c.pdf', pdf, undefined, 'bc.pdf'],
    ['a given type', 'receipt', 'AAAA', 'application/pdf', 'receipt'],
  ])('hands %s to the phone as a PDF', async (_, name, content, type, expected) => {
    await viewer.view(name, content, type);
    expect(opener.open).toHaveBeenCalledWith({
      name: expected,
      type: 'application/pdf',
      content: content.replace(/^.*,/, ''),
    });
  });

  it('shows a picture in the app, whatever the case of its extension', async () => {
    await viewer.view('car.JPG', 'AA\nAA');
    expect(messages.showImageAlert).toHaveBeenCalledWith(undefined, 'data:image/jpeg;base64,AAAA');
    expect(opener.open).not.toHaveBeenCalled();
  });

  it('tells that no viewer takes the file', async () => {
    opener.open.mockRejectedValue(new Error('no viewer'));
    await viewer.view('a.pdf', pdf);
    expect(messages.showErrorToast).toHaveBeenCalledWith();
  });

  it('tells that the file is empty', async () => {
    await viewer.view('a.pdf', '');
    expect(messages.showErrorToast).toHaveBeenCalledWith();
    expect(opener.open).not.toHaveBeenCalled();
  });

  it('leaves nothing to the next user', () => {
    signedOut.next();
    expect(opener.removeFiles).toHaveBeenCalled();
  });
});
