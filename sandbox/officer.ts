/*
 * Registers the routes by which an operator answers a request, closes a complaint or asks for the
 * files of a permit. They share decide, which checks the body, finds the account by userName and
 * lets act change the account's records in place, so that a route holds just its own decision. A
 * bad body answers 400, an unknown account 404.
 */
import { PermitSubStatus } from '@app/enum/permit.enum';
import { RequestServiceTypeCode } from '@app/enum/request.enum';
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { byId } from './find';
import { Refusal } from './refusal';
import { addNote, steps, subServiceOf } from './requests';
import { answers } from './seeds/requests';
import type { Account } from './state';
import { text } from './texts';
import type { World } from './world';

/**
 * Cases and permits compare the id with ===, so the text "12" doesn't match the number 12.
 */
const body = z.object({ userName: z.string(), id: z.union([z.string(), z.number()]) });

/** The operator's side of requests, complaints and permits, for the control page. */
export function officer(server: FastifyInstance, world: World): void {
  const decide = <Body extends z.output<typeof body>>(
    path: string,
    schema: z.ZodType<Body>,
    act: (account: Account, sent: Body) => void,
  ) =>
    server.post(`/sandbox/${path}`, (request, reply) => {
      const sent = schema.safeParse(request.body);
      if (!sent.success) return reply.code(400).send({ error: z.prettifyError(sent.error) });
      const account = world.find(sent.data.userName);
      if (!account) return reply.code(404).send({ error: 'There is no such account' });
      try {
        act(account, sent.data);
        return { done: true };
      } catch (error) {
        // A Refusal thrown by act becomes a 404 with its message; other errors go on to the
        // server.
        if (error instanceof Refusal) return reply.code(404).send({ error: error.message });
        throw error;
      }
    });

  // Text counts as well: "3" becomes 3, which must then be a key of steps.
  const step = z.coerce.number().refine(number => number in steps, 'is no step of a request');
  decide('requests/answer', body.extend({ statusId: step }), (account, { id, statusId }) => {
    const request = byId(account.requests, id);
    addNote(request, statusId, answers[statusId]);
    request.canReOpen = statusId === 5;
    const { service } = subServiceOf(request.subServiceCode);
    const vehicle = account.vehicles.find(other => other.id === request.vehicleId);
    if (vehicle && service?.code === RequestServiceTypeCode.Exemption_Request) {
      // The vehicle follows the latest answer: step 3 exempts it, and a later step such as 10
      // takes the exemption away again.
      vehicle.isExempted = statusId === 3;
    }
  });

  decide('cases/close', body, (account, { id }) => {
    const found = account.cases.find(({ caseNumber }) => caseNumber === id);
    if (!found) throw new Refusal(text('There is no such case', 'لا توجد شكوى بهذا الرقم'));
    found.closedDate = new Date().toISOString();
    found.resolution = text('We have solved this for you.', 'تم حل المشكلة.');
  });

  decide('permits/ask-for-files', body, (account, { id }) => {
    const permit = account.permits.find(({ permitNum }) => permitNum === id);
    if (!permit) throw new Refusal(text('There is no such permit', 'لا يوجد تصريح بهذا الرقم'));
    permit.isInProcess = true;
    permit.permitSubStatus = PermitSubStatus.MoreInfoRequired;
    permit.moreInfoComments = 'Please send the water and electricity bill once more.';
  });
}
