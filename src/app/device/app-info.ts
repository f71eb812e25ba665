export abstract class AppInfo {
  /** The installed app's version number, or nothing when the device can't tell. */
  abstract version(): Promise<string | undefined>;
}
