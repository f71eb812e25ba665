import { inject } from '@angular/core';
import { type ControlValueAccessor, NgControl } from '@angular/forms';

/**
 * The part that a picker field plays in a form: its choices become the control's value. What the field shows follows
 * its own inputs alone, so values and disabling that come from the form have no effect.
 */
export class PickerControl implements ControlValueAccessor {
  private readonly control = inject(NgControl, { self: true, optional: true });
  private change?: (value: unknown) => void;
  private touch?: () => void;

  constructor(private readonly isRequired: () => boolean = () => true) {
    if (this.control) {
      this.control.valueAccessor = this;
    }
  }

  /** Puts the picker's own check in place of the control's. To be called once the control is there. */
  setValidator(): void {
    this.control?.control?.setValidators(({ value }) =>
      this.isRequired() && !value ? { invalid: true } : null,
    );
    this.validate();
  }

  validate(): void {
    this.control?.control?.updateValueAndValidity();
  }

  report(value: unknown): void {
    this.change?.(value);
    this.touch?.();
  }

  writeValue(): void {}

  registerOnChange(change: (value: unknown) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }
}
