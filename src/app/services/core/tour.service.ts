import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { AuthenticationService } from './authentication.service';

export enum TourType {
  Slides = 'slides',
  /** Only the video of the first item. */
  Video = 'video',
}

export enum TourLocaction {
  Registration = 'Registration',
  Dashboard = 'Dashboard',
  MigrationUser = 'MigrationUser',
}

export interface VideoOptions {
  /** Starts by itself, with sound. */
  autoplay?: boolean;
  /** The tour goes on when the video ends. */
  autoskip?: boolean;
  relatedVideos?: boolean;
  showControls?: boolean;
  /** The slide can't be left before its video has ended, unless the user has been past it before. */
  stopSlide?: boolean;
  fullScreen?: boolean;
}

/** One slide: a picture with instructions, or a video. */
export interface TourItem {
  /** As it is shown. */
  title?: string;
  image?: string;
  /** Translation keys. */
  points?: string[];
  /** The address of a video at the video service. */
  video?: string;
  options?: VideoOptions;
}

export interface Tour {
  type: TourType;
  location: TourLocaction;
  items: TourItem[];
}

/** The guided tour that lies over the page on screen. */
@Injectable({ providedIn: 'root' })
export class TourService {
  readonly isVisible = new BehaviorSubject(false);
  readonly tour = new BehaviorSubject<Tour | undefined>(undefined);

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => this.hide());
  }

  /** Without slides there is nothing to show, and nothing that could be closed. */
  show(type: TourType, location: TourLocaction, items?: TourItem[]): void {
    if (items?.length) {
      this.tour.next({ type, location, items });
      this.isVisible.next(true);
    }
  }

  hide(): void {
    if (this.isVisible.value) {
      this.isVisible.next(false);
    }
  }
}
