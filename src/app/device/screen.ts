/** The picture that covers the app until its first page is built. */
export abstract class SplashScreen {
  abstract show(): Promise<void>;
  abstract hide(): Promise<void>;
}

/** The phone's buttons below the app. */
export abstract class NavigationBar {
  /** On the light foot of the pages. */
  abstract standOut(): Promise<void>;
}

export abstract class ScreenOrientation {
  abstract lockToPortrait(): Promise<void>;
}

export abstract class TextSize {
  /** Lets the root's font size carry the user's own text size, so that all that holds a text grows with it. */
  abstract growFromRoot(): Promise<void>;
}

export abstract class Keyboard {
  /** The bar with "previous", "next" and "done" above the keyboard. */
  abstract showAccessoryBar(): Promise<void>;
  abstract hide(): Promise<void>;
}

/** A spinner over everything that the app shows, which the user can't dismiss. */
export abstract class WaitDialog {
  abstract show(message?: string): void;
  abstract hide(): void;
}
