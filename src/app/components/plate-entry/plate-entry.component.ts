/*
 * Leads from source to kind to colour, copying the code and text of each choice into the host's
 * record. A choice first clears whatever hangs on it, then requests the next list, so the lists
 * and the record keep in step. All loads pass through `read`, under a key by which a later choice
 * can drop them. The plate number stands apart from this chain and is cleared by `reset` alone.
 * Choosing a colour leaves the prefix as it was, so `setPlatePrefix` has to run after the last
 * choice.
 */
import { booleanAttribute, Component, inject, Input, type OnInit } from '@angular/core';
import type { NgModel } from '@angular/forms';
import {
  PlateColorPopupComponent,
  PlateKindPopupComponent,
  PlateSourcePopupComponent,
} from '@app/components/lookup-field/plate-popups.component';
import type { Lookup } from '@app/models/lookup.model';
import type { OtherVehicle } from '@app/models/other-vehicle.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { stateAfter } from '@app/services/calls/outcome';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { platePrefixOf, plateColorText } from '@app/utilities/plate-prefix';
import { plainNumber } from '@app/utilities/western-digits';

/**
 * Each name is both the key of a load and the value that `missing` takes when that load fails.
 */
type PlateList = 'sources' | 'kinds' | 'colors';

const excludeLookupByOtherVehicles = true;

/**
 * Takes a plate piece by piece: each list depends on the choices before it. The host's own record is edited in place;
 * before it is sent, the host calls `setPlatePrefix`.
 */
@Component({
  selector: 'app-plate-entry',
  templateUrl: './plate-entry.component.html',
  styleUrl: './plate-entry.component.scss',
  imports: [PlateColorPopupComponent, PlateKindPopupComponent, PlateSourcePopupComponent, SharedModule],
})
export class PlateEntryComponent implements OnInit {
  private readonly lookups = inject(LookupService);
  private readonly calls = new BackEndCalls(this);

  @Input({ required: true }) record!: OtherVehicle;
  /** The group of texts that names the fields. */
  @Input() texts: 'otherVehicles' | 'publicServices' = 'otherVehicles';
  /** The element that shows a spinner while the sources load. */
  @Input() sourceContainerId?: string;
  /** Gives source and kind a row each. */
  @Input({ transform: booleanAttribute }) stacked = false;

  /**
   * Absent until the reply is there; until then `onPlateSourceChanged` finds no match and does
   * nothing.
   */
  plateSourceLookups?: Lookup[];
  /** The list that couldn't be had. */
  missing?: PlateList;
  // Absent until the lists that belong to the choices now made are there: no other plate can be put together.
  plateKindLookups?: Lookup[];
  plateColorLookups?: Lookup[];

  /**
   * Needs all three codes and one to eight digits from 0 to 9: '0012' passes, while an absent
   * number, '12a' and '123456789' fail. The prefix doesn't count, as some colours have none.
   */
  get isValid(): boolean {
    const { lookupPlateSourceCode, lookupPlateKindCode, lookupPlateColorCode, plateNumber } = this.record;
    return (
      !!lookupPlateSourceCode &&
      !!lookupPlateKindCode &&
      !!lookupPlateColorCode &&
      /^[0-9]{1,8}$/.test(plateNumber ?? '')
    );
  }

  ngOnInit(): void {
    this.getPlateSource();
  }

  /**
   * A code that the loaded list doesn't hold is ignored, and the record stays as it was.
   */
  onPlateSourceChanged(code: string): void {
    const source = this.plateSourceLookups?.find(lookup => lookup.code === code);
    if (!source) {
      return;
    }
    // Must come before `getPlateKinds`: the reset drops the load under 'kinds', and run afterwards
    // it would drop the one just started.
    this.resetKind();
    this.record.lookupPlateSourceCode = source.code;
    this.record.plateSourceName = source.name;
    this.getPlateKinds(source.code);
  }

  onPlateKindChanged(code: string): void {
    const kind = this.plateKindLookups?.find(lookup => lookup.code === code);
    if (!kind) {
      return;
    }
    // Clears the colour only, since the source still applies; again this goes before the new load
    // under 'colors'.
    this.resetColor();
    this.record.lookupPlateKindCode = kind.code;
    this.record.plateKindName = kind.name;
    // The source comes from the record, where `onPlateSourceChanged` has put it; kinds are only
    // listed after that.
    this.getPlateColors(this.record.lookupPlateSourceCode, kind.code);
  }

  onPlateColorChanged(code: string): void {
    const color = this.plateColorLookups?.find(lookup => lookup.code === code);
    if (color) {
      // No further list hangs on the colour, so there is nothing to reset or load.
      this.record.lookupPlateColorCode = color.code;
      this.record.plateColor = plateColorText(color);
    }
  }

  enterNumber(text: string | null, { control }: NgModel): void {
    // A cleared field may give null, which is treated as empty text.
    const digits = plainNumber(text ?? '');
    if (digits !== text) {
      // Writes the cleaned text back into the field. Without the option the control would report
      // this as a new entry, and the model change would be emitted a second time.
      control.setValue(digits, { emitViewToModelChange: false });
    }
    // A wrong sign is told at once, not when the field is left.
    control.markAsTouched();
    // The record gets the cleaned text, never the raw one, so `isValid` tests what the field
    // shows.
    this.record.plateNumber = digits;
  }

  /** Only a prefix that belongs to the colour is sent. */
  setPlatePrefix(): void {
    const { lookupPlateColorCode } = this.record;
    // Assigned in any case, so a prefix from an earlier colour goes away: a code ending in _b
    // gives 'B', whereas 'ORANGE' or no colour gives undefined.
    this.record.platePrefix = lookupPlateColorCode && platePrefixOf(lookupPlateColorCode);
  }

  /**
   * Empties the record's plate but keeps the loaded sources, so a new entry can begin without
   * another request.
   */
  reset(): void {
    this.resetKind();
    this.record.lookupPlateSourceCode = undefined;
    this.record.plateSourceName = undefined;
    this.record.plateNumber = undefined;
    this.record.platePrefix = undefined;
  }

  private getPlateSource(): void {
    const containers = this.sourceContainerId ? [this.sourceContainerId] : undefined;
    const call = this.lookups.getMappedPlateSource(excludeLookupByOtherVehicles, containers);
    this.read('sources', call, sources => (this.plateSourceLookups = sources));
  }

  private getPlateKinds(plateSourceCode: string): void {
    const filter = { plateSourceCode, excludeLookupByOtherVehicles };
    const call = this.lookups.getPlateKind(filter, ['plate-kind-id']);
    this.read('kinds', call, kinds => (this.plateKindLookups = kinds));
  }

  private getPlateColors(plateSourceCode: string | undefined, plateKindCode: string): void {
    const filter = { plateSourceCode, plateKindCode, excludeLookupByOtherVehicles };
    const call = this.lookups.getPlateColors(filter, ['plate-color-id']);
    this.read('colors', call, colors => (this.plateColorLookups = colors));
  }

  /**
   * Goes on to the colour because colours are requested for a source and a kind together; without
   * a kind the old ones would be wrong.
   */
  private resetKind(): void {
    this.record.lookupPlateKindCode = undefined;
    this.record.plateKindName = undefined;
    this.plateKindLookups = undefined;
    this.drop('kinds');
    this.resetColor();
  }

  private resetColor(): void {
    this.record.lookupPlateColorCode = undefined;
    this.record.plateColor = undefined;
    this.plateColorLookups = undefined;
    this.drop('colors');
  }

  /**
   * The one way in which the three lists are loaded. `use` stores the list, while `ended` notes a
   * failure. As `missing` holds a single name, a load that ends without failing also clears a
   * failure noted for another list.
   */
  private read(list: PlateList, call: Reply<Lookup[]>, use: (lookups: Lookup[]) => void): void {
    this.calls.load(list, call, use, {
      isFailureShown: () => true,
      ended: how => (this.missing = stateAfter(how) === 'failed' ? list : undefined),
    });
  }

  private drop(list: PlateList): void {
    this.calls.drop(list);
    // Forgets a failure only if it was this list's own: when `missing` is 'kinds', this line
    // leaves it alone for 'colors'.
    this.missing = this.missing === list ? undefined : this.missing;
  }
}
