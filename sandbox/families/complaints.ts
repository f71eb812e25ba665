import { ZelqCRMListOfValuesType as Level } from '@app/enum/zelq-crm-list-of-values-type.enum';
import type { ComplaintCase, ListOfValuesItem } from '@app/models/complaint.model';
import { z } from 'zod';
import type { Family } from '../api';
import { categories, choicesBelow, cities, type Choice } from '../complaints';
import { demands } from '../demands';
import { criteria, equals, paged } from '../paging';
import { Refusal } from '../refusal';
import { sectors } from '../sectors';
import type { StoredCase } from '../state';
import { text, type Language } from '../texts';

const parking = 'Parking';
const lowerLevels = [Level.Classification, Level.Type, Level.SubType];

const listOfValues = z
  .object({
    type: z.enum([Level.City, ...lowerLevels]),
    identifier: z.string().optional(),
    Category: z.string().optional(),
    Classification: z.string().optional(),
  })
  .superRefine(
    demands(({ type }) => {
      if (type === Level.City) return [];
      const isFirst = type === Level.Classification;
      return isFirst ? ['identifier', 'Category'] : ['identifier', 'Category', 'Classification'];
    }),
  );

const newCase = z.object({
  attachments: z
    .array(
      z.object({
        name: z.string().min(1),
        type: z.enum(['image', 'document']),
        file: z.string().startsWith('data:'),
        mimeType: z.string().min(1),
      }),
    )
    .max(6),
  caseCity: z.string(),
  category: z.string(),
  classification: z.string(),
  type: z.string(),
  subType: z.string(),
  description: z.string().min(1).max(500),
  sector: z.enum(sectors).nullish(),
});

/** Cases of the customer-relations system. */
export const complaints: Family = api => {
  api.post('complaint/get-categories', z.object({}), ({ language }) => listed(categories, language));

  api.post('complaint/GetListOfValues', listOfValues, ({ body, language }) => {
    if (body.type === Level.City) return listed(cities, language);
    // The choice one level up is the identifier; those above it come by name.
    const named = [body.Category, body.Classification].slice(0, lowerLevels.indexOf(body.type));
    return listed(choicesBelow(...named, body.identifier), language);
  });

  api.post('Complaint/CreateCase', newCase, ({ world, account, body }) => {
    const isKnown =
      cities.some(({ code }) => code === body.caseCity) &&
      choicesBelow(body.category, body.classification, body.type).some(({ code }) => code === body.subType);
    if (!isKnown || (body.sector && body.category !== parking)) {
      world.problem('Complaint/CreateCase', 'The choices do not belong together', account);
      throw new Refusal(text('Please choose again.', 'يرجى الاختيار مجدداً.'), 'WRONG_CHOICE');
    }
    account.cases.unshift({
      ...body,
      caseNumber: `C-${world.nextId()}`,
      createdDate: new Date().toISOString(),
    });
  });

  api.post('complaint/get-cases/v2', criteria, ({ account, body, language }) => {
    // The one search whose answer is no page.
    const { items } = paged({ ...body, pageSize: 0 }, account.cases, ({ caseNumber }, filter) =>
      equals(filter('referenceNumber'), caseNumber),
    );
    return items.map(item => caseRecord(item, language));
  });
};

const listed = (choices: Choice[], language: Language): ListOfValuesItem[] =>
  choices.map(item => ({ code: item.code, name: item[language] }));

function caseRecord(item: StoredCase, language: Language): ComplaintCase {
  const nameOf = (choices: Choice[], code: string) =>
    choices.find(other => other.code === code)?.[language] ?? '';
  const { category, classification, type, subType } = item;
  return {
    caseNumber: item.caseNumber,
    // In the system's own words, whatever the language.
    status: item.closedDate ? 'Closed' : 'Open',
    category: nameOf(categories, category),
    classification: nameOf(choicesBelow(category), classification),
    type: nameOf(choicesBelow(category, classification), type),
    subType: subType && nameOf(choicesBelow(category, classification, type), subType),
    description: item.description,
    resolution: item.resolution?.[language] ?? null,
    createdDate: item.createdDate,
    closedDate: item.closedDate ?? null,
  };
}
