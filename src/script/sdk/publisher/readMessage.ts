import { readJson } from '../../../framework/utils/json';
import type { PublisherMessage } from './PublisherSdk';

/** The record that a text holds or that was given as one; nothing for anything else. */
export function readRecord<T extends object>(given: unknown): T | undefined {
  try {
    const value = typeof given === 'string' ? readJson(given) : given;
    return value && typeof value === 'object' ? (value as T) : undefined;
  } catch {
    return undefined;
  }
}

export function statusOf({ status, data }: PublisherMessage): string | undefined {
  const found = status ?? data?.status;
  return found == null ? undefined : String(found);
}
