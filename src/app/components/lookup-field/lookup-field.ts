import {
  booleanAttribute,
  Directive,
  EventEmitter,
  inject,
  Input,
  type AfterContentInit,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { PickerControl } from '@app/components/picker-control';
import type { Lookup } from '@app/models/lookup.model';
import { OverlayService } from '@app/services/core/overlay.service';
import { LookupFaceComponent, type LookupLook } from './lookup-face.component';
import { LookupModal } from './lookup-modal.component';

/** What the field's template is made of. */
export const lookupFieldParts = [IonIcon, IonItem, IonLabel, LookupFaceComponent];

/** A field that shows one item of a lookup table and opens the table to choose another. Its host loads the table. */
@Directive()
export abstract class LookupField implements AfterContentInit, OnChanges {
  private readonly overlays = inject(OverlayService);
  private readonly form = new PickerControl();

  @Input() selectedLookupCode?: string | null;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** An empty list is not taken: the field keeps the one that it has. */
  @Input() lookupsPreloaded?: Lookup[] | null;
  /** Translated already. */
  @Input() title = '';
  /** The emirate of the plate whose colours are offered. */
  @Input() plateSourceCode?: string | null;
  @Output() readonly selectedLookupCodeChange = new EventEmitter<string>();
  @Output() readonly lookupChanged = new EventEmitter<string>();

  abstract readonly look: LookupLook;
  lookups: Lookup[] = [];

  get selectedLookup(): Lookup | undefined {
    return this.lookups.find(({ code }) => code === this.selectedLookupCode);
  }

  ngOnChanges({ lookupsPreloaded }: SimpleChanges): void {
    if (lookupsPreloaded && this.lookupsPreloaded?.length) {
      this.lookups = this.prepare(this.lookupsPreloaded);
    }
  }

  ngAfterContentInit(): void {
    this.form.setValidator();
  }

  async openModal(): Promise<void> {
    if (this.disabled) {
      return;
    }
    const { lookups, selectedLookup, title, look, plateSourceCode } = this;
    const lookup = await this.overlays.openModal<Lookup>({
      component: LookupModal,
      componentProps: { lookups, selectedLookup, title, look, plateSourceCode },
      cssClass: 'lookup-component-popup',
    });
    if (lookup) {
      this.selectedLookupCode = lookup.code;
      this.selectedLookupCodeChange.emit(lookup.code);
      this.lookupChanged.emit(lookup.code);
      this.form.report(lookup.code);
    }
  }

  protected prepare(lookups: Lookup[]): Lookup[] {
    return lookups;
  }
}
