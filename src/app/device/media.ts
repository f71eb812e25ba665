export type MediaSource = 'camera' | 'library';

/** Each pick gives nothing when the user cancels it, and fails when it is refused or the file can't be read. */
export abstract class Camera {
  /** Upright and made smaller, as a JPEG. */
  abstract takePicture(source: MediaSource): Promise<File | undefined>;
  abstract takeVideo(source: MediaSource): Promise<File | undefined>;
}

/** Picks as those of the camera do. Not every file comes with a type. */
export abstract class DocumentPicker {
  /** What has more megabytes isn't read, since that may end the app; but a photo is made smaller. */
  abstract pick(maxSize: number): Promise<File | 'too large' | undefined>;
}
