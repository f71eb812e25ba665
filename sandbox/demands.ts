import type { z } from 'zod';

/** For `superRefine`: fields that must be there because of what the others say. */
export const demands =
  <Body extends object>(names: (body: Body) => (keyof Body & string)[]) =>
  (body: Body, context: z.RefinementCtx<Body>): void => {
    for (const name of names(body)) {
      if (body[name] === undefined || body[name] === '') {
        context.addIssue({ code: 'custom', path: [name], message: 'is missing' });
      }
    }
  };
