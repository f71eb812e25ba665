export interface OpenableFile {
  name: string;
  type: string;
  /** Base64 text without a prefix. */
  content: string;
}

/** Keeps files in a private folder of the app to show them in the viewers that the phone has. */
export abstract class FileOpener {
  /** Settles when the viewer has the file; fails when no viewer takes it. */
  abstract open(file: OpenableFile): Promise<void>;
  abstract removeFiles(): Promise<void>;
}
