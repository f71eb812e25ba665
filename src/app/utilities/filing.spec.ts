import { lastValueFrom, type Observable, of, throwError } from 'rxjs';
import { Filing } from './filing';
import { succeeded } from './replies';

describe('Filing', () => {
  const cutOff = (): Observable<never> => throwError(() => new Error('cut off'));
  let records: string[];
  let isListLost: boolean;
  let filing: Filing;
  const answers = () => of(succeeded<unknown>(undefined));
  const file = (name: string, answer: () => Observable<never> | ReturnType<typeof answers>, isFiled = true) =>
    lastValueFrom(
      filing.file({ name }, () => {
        if (isFiled) records.push(name);
        return answer();
      }),
    ).then(({ isSuccess }) => isSuccess);

  beforeEach(() => {
    records = ['an older one'];
    isListLost = false;
    filing = new Filing(() => (isListLost ? cutOff() : of(records.length)));
  });

  it('finds in the list what was filed without an answer', async () => {
    await expect(file('a', cutOff)).resolves.toBe(true);
    await expect(file('a', answers)).resolves.toBe(true);
    expect(records).toEqual(['an older one', 'a', 'a']);
  });

  it('fails when nothing was filed, and files it at the next try', async () => {
    await expect(file('a', cutOff, false)).rejects.toThrow('cut off');
    await expect(file('a', answers)).resolves.toBe(true);
    expect(records).toEqual(['an older one', 'a']);
  });

  it('looks first when nobody could tell, and files the same only once', async () => {
    const losesAll = () => {
      isListLost = true;
      return cutOff();
    };
    await expect(file('a', losesAll)).rejects.toThrow('cut off');
    await expect(file('a', answers)).rejects.toThrow('cut off');
    isListLost = false;
    await expect(file('a', answers)).resolves.toBe(true);
    expect(records).toEqual(['an older one', 'a']);
    await file('another', answers);
    expect(records).toHaveLength(3);
  });
});
