import { booleanAttribute, Component, Input } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { SharedModule } from '@app/shared.module';

/** A form field for a longer text that counts its characters. It stops at the limit, or with `soft` only turns red. */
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
  @Input({ transform: booleanAttribute }) disabled = false;

  value = '';
  change: (value: string) => void = () => undefined;
  touch: () => void = () => undefined;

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
