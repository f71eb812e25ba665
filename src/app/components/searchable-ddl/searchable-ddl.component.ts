import {
  booleanAttribute,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';

type Item = Record<string, unknown>;

/** A drop-down for long lists of records, with a search by their text. */
@Component({
  selector: 'app-searchable-ddl',
  templateUrl: './searchable-ddl.component.html',
  imports: [IonModal, IonSearchbar, SharedModule],
})
export class SearchableDdlComponent implements OnChanges {
  @Input() data: Item[] = [];
  /** The field whose value is reported. */
  @Input({ required: true }) itemValueField!: string;
  /** The field that is shown. */
  @Input({ required: true }) itemTextField!: string;
  @Input({ transform: booleanAttribute }) canSearch = false;
  @Input() label = 'general.select';
  @Input() searchLabel = 'general.search';
  @Input() isEnabled = true;
  /** The `code` of the item that is selected without the user's doing. */
  @Input() defaultValue?: string | number | null;
  @Output() readonly valueChanged = new EventEmitter<unknown>();

  selected?: Item;
  isOpen = false;
  search = '';

  get found(): Item[] {
    const search = this.search.trim().toLowerCase();
    return this.data.filter(item => this.text(item).toLowerCase().includes(search));
  }

  ngOnChanges({ defaultValue }: SimpleChanges): void {
    if (defaultValue && !sameId(defaultValue.previousValue, this.defaultValue)) {
      this.selected = this.data.find(({ code }) => sameId(code as string, this.defaultValue));
    }
  }

  text(item: Item): string {
    return String(item[this.itemTextField] ?? '');
  }

  open(): void {
    this.search = '';
    this.isOpen = true;
  }

  ddlValueChange(item: Item): void {
    this.selected = item;
    this.isOpen = false;
    this.valueChanged.emit(item[this.itemValueField]);
  }
}
