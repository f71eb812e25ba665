import { Component } from '@angular/core';
import type { Lookup } from '@app/models/lookup.model';
import { platePrefixOf } from '@app/utilities/plate-prefix';
import { LookupField, lookupFieldParts } from './lookup-field';

/** Chooses the emirate that has issued a plate. */
@Component({
  selector: 'app-plate-source-popup',
  templateUrl: './lookup-field.html',
  styleUrl: './lookup-field.scss',
  imports: lookupFieldParts,
})
export class PlateSourcePopupComponent extends LookupField {
  override readonly look = 'source';

  protected override prepare(lookups: Lookup[]): Lookup[] {
    return lookups.filter(({ code }) => code !== 'UTS_VEHICLE_PLATE_SOURCE_CIVIL_DEFENCE');
  }
}

/** Chooses the kind of a plate. */
@Component({
  selector: 'app-plate-kind-popup',
  templateUrl: './lookup-field.html',
  styleUrl: './lookup-field.scss',
  imports: lookupFieldParts,
})
export class PlateKindPopupComponent extends LookupField {
  override readonly look = 'name';
}

/** Chooses the colour of a plate, which most emirates show as the plate's prefix. */
@Component({
  selector: 'app-plate-color-popup',
  templateUrl: './lookup-field.html',
  styleUrl: './lookup-field.scss',
  imports: lookupFieldParts,
})
export class PlateColorPopupComponent extends LookupField {
  override readonly look = 'color';

  protected override prepare(lookups: Lookup[]): Lookup[] {
    for (const lookup of lookups) {
      lookup.alias = platePrefixOf(lookup.code);
    }
    return lookups;
  }
}
