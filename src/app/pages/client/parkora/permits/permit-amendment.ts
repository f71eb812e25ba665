import { inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Steps } from '@app/enum/steps.enum';
import type { NamedPermit } from '@app/models/permit.model';
import type { SendSteps } from '@app/services/calls/back-end-calls';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';

type Amended = NamedPermit | null | undefined;

/** What follows when a permit was changed, for `send`. Called while the page is made: `amendment = amendmentSteps()`. */
export function amendmentSteps(): (permitNumber: string) => SendSteps<Amended> {
  const messages = inject(MessagesService);
  const stepper = inject(StepperService);
  const router = inject(Router);
  const relativeTo = inject(ActivatedRoute);
  return permitNumber => ({
    done: () => {
      void messages.showSuccessToast('permits.editPermitSuccessMessage');
    },
    steer: amended => {
      // Without a number the result page would tell a failure.
      stepper.set(Steps.PermitNumber, amended?.permitNumber || permitNumber);
      stepper.set(Steps.IsPermitWithPayment, false);
      void router.navigate(['parkora-payment-status'], { relativeTo });
    },
  });
}
