import { Component, Input } from '@angular/core';
import { makeLogo } from '@app/utilities/vehicles';

/** The logo of a vehicle make, as large as its host's width. One that can't be loaded gives way to the default picture. */
@Component({
  selector: 'app-make-logo',
  template: `<img alt="" [src]="address" (error)="useDefault()" />`,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      inline-size: 45px;
      aspect-ratio: 1;
    }
    img {
      display: block;
      inline-size: 100%;
      block-size: 100%;
      object-fit: contain;
    }
  `,
})
export class MakeLogoComponent {
  address = makeLogo();

  @Input() set code(makeCode: string | undefined) {
    this.address = makeLogo(makeCode);
  }

  useDefault(): void {
    this.address = makeLogo();
  }
}
