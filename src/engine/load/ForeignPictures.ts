import { Answer } from '../net/Answer';
import { fetchWhole } from '../net/fetchWhole';
import { pixelsOf } from './pixelsOf';
import { Slots } from './Slots';

/** What one of them may take, in milliseconds and bytes. */
const MOST = { time: 10_000, bytes: 1_000_000 };
const MOST_PIXELS = 2_000_000;

/**
 * Pictures named by a whole address, such as players' own portraits. Anything may stand behind it, so they never take a
 * place from the game's files, and whatever has failed isn't asked for again.
 */
export class ForeignPictures {
  private readonly slots = new Slots(2);
  private readonly failures = new Map<string, Error>();

  async fetch(address: string, priority: number): Promise<Blob> {
    const failure = this.failures.get(address);
    if (failure) throw failure;
    await this.slots.take(priority);
    try {
      return await fetchSmall(address);
    } catch (error) {
      this.failures.set(address, error as Error);
      throw error;
    } finally {
      this.slots.give();
    }
  }
}

async function fetchSmall(address: string): Promise<Blob> {
  const answer = await fetchWhole(address, { most: MOST });
  if (!answer.ok) {
    answer.body?.cancel().catch(() => {});
    throw new Error(String(answer.status));
  }
  const file = await answer.arrayBuffer();
  if (file.byteLength > MOST.bytes || pixelsOf(file) > MOST_PIXELS) throw new Error('It is too large');
  return new Answer(file).blob();
}
