import { Component, Input } from '@angular/core';
import type { Lookup } from '@app/models/lookup.model';

/** How the items of a table are drawn: by the emirate's plate, in a box like a plate's prefix, or by name. */
export type LookupLook = 'source' | 'color' | 'name';

const pictures: Record<string, string> = {
  UTS_VEHICLE_PLATE_SOURCE_ABU_DHABI: 'Abu_dhabi_plate',
  UTS_VEHICLE_PLATE_SOURCE_DUBAI: 'dubai-plate',
  UTS_VEHICLE_PLATE_SOURCE_SHARJAH: 'alsharjah',
  UTS_VEHICLE_PLATE_SOURCE_AJMAN: 'ajman-plate',
  UTS_VEHICLE_PLATE_SOURCE_UMM_AL_QUWAIN: 'umm-al-quwain-plate',
  UTS_VEHICLE_PLATE_SOURCE_RAS_AL_KHAIMAH: 'ras-alkima-plate',
  UTS_VEHICLE_PLATE_SOURCE_FUJAIRAH: 'alfujairah-plate',
};

/** Plates of Abu Dhabi have real colours, each with the text colour that can be read on it. */
const colors: Record<string, [box: string, text: string]> = {
  UTS_VEHICLE_PLATE_COLOR_BLUE: ['#0a78b4', 'white'],
  UTS_VEHICLE_PLATE_COLOR_GREEN: ['#47894a', 'white'],
  UTS_VEHICLE_PLATE_COLOR_GRAY: ['#8e8a8c', 'white'],
  UTS_VEHICLE_PLATE_COLOR_YELLOW: ['#ffff00', 'black'],
  UTS_VEHICLE_PLATE_COLOR_ORANGE: ['#ffa500', 'black'],
  UTS_VEHICLE_PLATE_COLOR_BLACK: ['#000000', 'white'],
};

/** One item of a lookup table, in the picker's field and in its list. */
@Component({
  selector: 'app-lookup-face',
  template: `
    @if (picture) {
      <img [src]="'assets/images/' + picture + '.png'" [alt]="lookup.name" (error)="isBroken = true" />
    } @else if (look === 'color') {
      <span class="box" [style.background]="color[0]" [style.color]="color[1]">{{
        lookup.alias || lookup.name
      }}</span>
    } @else {
      {{ lookup.name }}
    }
  `,
  styleUrl: './lookup-face.component.scss',
})
export class LookupFaceComponent {
  @Input({ required: true }) lookup!: Lookup;
  @Input() look: LookupLook = 'name';
  /** The emirate of the plate whose colours are shown. */
  @Input() plateSourceCode?: string | null;
  isBroken = false;

  get picture(): string | undefined {
    return this.look === 'source' && !this.isBroken ? pictures[this.lookup.code] : undefined;
  }

  get color(): [box: string, text: string] {
    return this.plateSourceCode === 'UTS_VEHICLE_PLATE_SOURCE_ABU_DHABI'
      ? (colors[this.lookup.code.toUpperCase()] ?? ['#b01e31', 'white'])
      : ['white', 'black'];
  }
}
