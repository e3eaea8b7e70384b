/*
 * Replaces the host's `openStorage` with one that throws and checks that a text can still be read
 * back.
 */
import { afterEach, expect, it } from 'vitest';
import { faults } from './faults';
import { host } from './net/host';
import { storage } from './storage';

const own = { ...host };
const { complain } = faults;

afterEach(() => {
  Object.assign(host, own);
  faults.complain = complain;
  // The map of unsaved texts belongs to the module, so '0' would otherwise outlast this test.
  storage.remove('sound');
});

it('remembers for this run what the device refuses to keep', () => {
  faults.complain = () => {};
  host.openStorage = () => {
    throw new Error('denied');
  };
  expect(storage.isOffered).toBe(false);
  expect(storage.get('sound')).toBeUndefined();
  expect(storage.set('sound', '0')).toBe(false);
  expect(storage.get('sound')).toBe('0');
});
