import { Component, Input } from '@angular/core';

type Text = string | number | null | undefined;

/** Draws a number plate from the texts it is given. It grows with the text size around it. */
@Component({
  selector: 'app-vehicle-plate',
  templateUrl: './vehicle-plate.component.html',
  styleUrl: './vehicle-plate.component.scss',
})
export class VehiclePlateComponent {
  /** A letter or a category number; in a form's preview perhaps the name of a colour. */
  @Input('vehicle-plate-prefix') prefix: Text;
  @Input('vehicle-plate-source') source: Text;
  @Input('vehicle-plate-kind') kind: Text;
  @Input('vehicle-plate-number') number: Text;
  @Input('vehicle-plate-source-code') sourceCode: Text;

  /** Long texts are drawn smaller, so that the plate keeps its proportions. */
  signs(text: Text): number {
    return String(text ?? '').length || 1;
  }
}
