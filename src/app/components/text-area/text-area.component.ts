import { booleanAttribute, Component, Input, ViewChild } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { SharedModule } from '@app/shared.module';

/** A form field for a longer text that counts its characters and can be emptied. It stops at the limit, or with `soft` only turns red. */
@Component({
  selector: 'app-text-area',
  templateUrl: './text-area.component.html',
  styleUrl: './text-area.component.scss',
  imports: [SharedModule],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: TextAreaComponent, multi: true }],
})
export class TextAreaComponent implements ControlValueAccessor {
  /** Texts or translation keys. */
  @Input({ required: true }) label!: string;
  @Input() placeholder = '';
  @Input() rows = 2;
  @Input() limit = 500;
  @Input({ transform: booleanAttribute }) soft = false;
  /** Shows the mark of a required field; the rule is the form's. */
  @Input({ transform: booleanAttribute }) isRequired = false;
  @Input({ transform: booleanAttribute }) disabled = false;

  @ViewChild(IonTextarea) private readonly field?: IonTextarea;
  value = '';
  change: (value: string) => void = () => undefined;
  touch: () => void = () => undefined;

  clear(): void {
    this.value = '';
    this.change('');
    void this.field?.setFocus();
  }

  writeValue(value?: string | null): void {
    this.value = value ?? '';
  }

  registerOnChange(change: (value: string) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabled = isDisabled;
  }
}
