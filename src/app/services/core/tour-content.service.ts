import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { LanguageEnum } from '@app/enum/language.enum';
import { ContentService } from '@app/services/content.service';
import { LanguageService } from './language.service';
import type { TourItem } from './tour.service';

const longestWaitMs = 5000;
const startupVideoType = 'IndividualRegistration';
const startupVideoOptions = { autoplay: true, autoskip: true, showControls: true, fullScreen: true };

// How many instructions each step has.
const dashboardSteps = [3, 3, 1, 2, 2];
const registrationSteps = [1, 2, 2, 1, 1, 2, 1];
const migrationSteps = [2, 1, 1, 1, 1, 1];

/** The slides of the three guided tours, built anew at each call. */
@Injectable({ providedIn: 'root' })
export class TourContent {
  private readonly translate = inject(TranslateService);
  private readonly language = inject(LanguageService);
  private readonly content = inject(ContentService);

  /** A new user sees the videos too, if they can be had in time. */
  async dashboardTourContent(isNewUser: boolean): Promise<TourItem[]> {
    const videos = isNewUser ? await this.getDashboardStartupVideo() : [];
    return [
      {
        image: this.getImagePath('welcome.png', 'dashboard'),
        points: ['tour.dashboard.welcome.point1'],
      },
      ...videos.map(video => ({ video, options: startupVideoOptions })),
      ...dashboardSteps.map((count, index) => ({
        image: this.getImagePath(`Step${index + 1}.png`, 'dashboard'),
        points: points('dashboard', index, count),
      })),
    ];
  }

  registrationTourContent(): TourItem[] {
    return this.titled('registration', registrationSteps);
  }

  migrationTourContent(): TourItem[] {
    return this.titled('migration', migrationSteps);
  }

  getImagePath(name: string, folder: string): string {
    const isRightToLeft = [LanguageEnum.Arabic, LanguageEnum.Urdu].includes(this.language.currentLanguage);
    return `assets/images/slide/${isRightToLeft ? 'ar' : 'en'}/${folder}/${name}`;
  }

  private async getDashboardStartupVideo(): Promise<string[]> {
    try {
      const reply = await firstValueFrom(this.content.getHelpVideos().pipe(timeout(longestWaitMs)));
      const videos = reply.isSuccess ? reply.data : [];
      return videos.flatMap(({ type, videoLink }) =>
        type === startupVideoType && videoLink ? [videoLink] : [],
      );
    } catch (error) {
      console.warn(error);
      return [];
    }
  }

  private titled(tour: string, steps: number[]): TourItem[] {
    return steps.map((count, index) => {
      const key = `tour.${tour}.step${index + 1}.title`;
      const title: string = this.translate.instant(key);
      return {
        // The last slide of the registration has none.
        title: title === key ? undefined : title,
        image: this.getImagePath(`${index + 1}.png`, tour),
        points: points(tour, index, count),
      };
    });
  }
}

function points(tour: string, index: number, count: number): string[] {
  return Array.from({ length: count }, (_, point) => `tour.${tour}.step${index + 1}.point${point + 1}`);
}
