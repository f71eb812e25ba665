import { Component, inject } from '@angular/core';
import { ActivatedRoute, type Routes } from '@angular/router';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';

/** Stands where a page of the signed-out area has yet to be built. */
@Component({
  selector: 'app-public-not-available',
  templateUrl: './not-available.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class PublicNotAvailablePage extends BaseComponent {
  readonly title = inject(ActivatedRoute).snapshot.data['title'] as string;
  override customBackUrl = 'public/login';
}

export const notAvailable = (title: string): Routes => [
  { path: '**', component: PublicNotAvailablePage, data: { title } },
];
