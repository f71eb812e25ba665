/*
 * Shows a single policy text as rich text in a card beneath the list's state; asking for it,
 * keeping it and judging the state are inherited from Policies.
 */
import { Component } from '@angular/core';
import { ContentType } from '@app/enum/content.enum';
import { SharedModule } from '@app/shared.module';
import { Policies } from '../policies';

@Component({
  selector: 'app-parkora-policies',
  template: `
    <app-list-state [list]="{ entities, state }" />
    @if (item(codes[0]); as policy) {
      <section class="card"><app-rich-text [html]="policy.description" /></section>
    }
  `,
  imports: [SharedModule],
})
export class ParkoraPoliciesComponent extends Policies {
  override readonly codes = [ContentType.ParkoraPolicies];
}
