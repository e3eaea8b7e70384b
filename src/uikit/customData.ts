import { services } from './services';

/** Custom text that a view keeps for the code is either plain words or, where it holds "jsonData", an object. */
export function parseData(data: string | undefined): object | null {
  if (!data?.includes('jsonData')) return null;
  try {
    const parsed: unknown = JSON.parse(data);
    if (parsed !== null && typeof parsed === 'object') return parsed;
  } catch {
    // Reported below
  }
  services.error(`Custom data is no JSON object: ${data}`);
  return null;
}
