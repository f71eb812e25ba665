import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** The guided tour that lies over the page on screen. */
@Injectable({ providedIn: 'root' })
export class TourService {
  readonly isVisible = new BehaviorSubject(false);

  hide(): void {
    this.isVisible.next(false);
  }
}
