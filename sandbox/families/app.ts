import { z } from 'zod';
import type { Family } from '../api';

/** Maintenance, app settings, the error log and the satisfaction survey. */
export const app: Family = api => {
  api.open.get('is-application-under-maintenance', ({ world }) => world.settings.isUnderMaintenance);

  api.open.get('mobile-application-settings-by-name', ({ world }) => world.settings.appSettings);

  api.open.post(
    'add-log',
    z.looseObject({
      message: z.string().nullable(),
      tags: z.array(z.string().nullable()),
      details: z.looseObject({}),
    }),
    ({ world, account, body }) => {
      const record = JSON.stringify(body);
      const leaks = world.secrets().filter(([, secret]) => record.includes(secret));
      for (const kind of new Set(leaks.map(([name]) => name)))
        world.problem('add-log', `The error log was sent a ${kind}`, account);
      world.errorLog.push({ at: new Date().toISOString(), account: account?.userName, body });
    },
  );

  api.post(
    'add-service-evaluation',
    z.looseObject({
      lookupServiceCode: z.string().min(1),
      lookupEvaluationTypeCode: z.literal('EVALUATION_TYPE_FACES'),
      lookupEvaluationLevelCode: z.enum([
        'EVALUATION_LEVEL_SAD',
        'EVALUATION_LEVEL_FAIR',
        'EVALUATION_LEVEL_HAPPY',
      ]),
      lookupServiceEnvironmentCode: z.string(),
      reasonLookupCode: z.string(),
      otherReason: z.string().nullable(),
    }),
    ({ world, account, body }) => {
      world.evaluations.push({ at: new Date().toISOString(), account: account.userName, body });
    },
  );
};
