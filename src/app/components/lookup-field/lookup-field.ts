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
import { ModalController } from '@ionic/angular/modal-controller';
import { PickerControl } from '@app/components/picker-control';
import type { Lookup } from '@app/models/lookup.model';
import { LookupFaceComponent, type LookupLook } from './lookup-face.component';
import { LookupModal } from './lookup-modal.component';

/** What the field's template is made of. */
export const lookupFieldParts = [IonIcon, IonItem, IonLabel, LookupFaceComponent];

/** A field that shows one item of a lookup table and opens the table to choose another. Its host loads the table. */
@Directive()
export abstract class LookupField implements AfterContentInit, OnChanges {
  private readonly modals = inject(ModalController);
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
  private isOpen = false;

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
    if (this.disabled || this.isOpen) {
      return;
    }
    this.isOpen = true;
    const { lookups, selectedLookup, title, look, plateSourceCode } = this;
    const modal = await this.modals.create({
      component: LookupModal,
      componentProps: { lookups, selectedLookup, title, look, plateSourceCode },
      cssClass: 'lookup-component-popup',
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<Lookup>();
    this.isOpen = false;
    if (data) {
      this.selectedLookupCode = data.code;
      this.selectedLookupCodeChange.emit(data.code);
      this.lookupChanged.emit(data.code);
      this.form.report(data.code);
    }
  }

  protected prepare(lookups: Lookup[]): Lookup[] {
    return lookups;
  }
}
