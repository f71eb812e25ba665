import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { BasicsModule } from '@app/basics.module';
import { AccordionComponent } from '@app/components/accordion/accordion.component';
import type { MonthlyTransactions } from '@app/models/transaction.model';

type Month = MonthlyTransactions['months'][number];

/** What each month's passages cost. A tap opens the month. */
@Component({
  selector: 'app-home-months',
  templateUrl: './months.component.html',
  styleUrl: './months.component.scss',
  imports: [BasicsModule, IonItem, IonList, AccordionComponent],
})
export class MonthsComponent {
  @Input() months?: Month[];
  @Input() failed = false;
  @Output() readonly picked = new EventEmitter<Month>();
}
