import { Component, Input } from '@angular/core';
import type { TicketOfficerNotes } from '@app/models/tvr-request.model';
import { SharedModule } from '@app/shared.module';

/** What an officer wrote at one step of a request. */
@Component({
  selector: 'app-officer-note',
  templateUrl: './officer-note.component.html',
  styleUrl: './officer-note.component.scss',
  imports: [SharedModule],
})
export class OfficerNoteComponent {
  @Input({ required: true }) note!: TicketOfficerNotes;
  /** In place of the note's own. */
  @Input() statusName?: string;
}
