import { StorageManager } from './storage-manager';

it('keeps for this run what the phone refuses to store, and nothing older beyond it', () => {
  StorageManager.set('token', 'of the former user');
  const refusal = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  StorageManager.set('token', 'new');
  refusal.mockRestore();
  expect([StorageManager.get('token'), localStorage.getItem('token')]).toEqual(['new', null]);
  StorageManager.remove('token');
  expect(StorageManager.get('token')).toBeUndefined();
});
