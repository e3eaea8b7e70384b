import { request } from '../../engine';
import type { RequestFailure } from '../../engine';
import { FWEventCenterEventType } from '../event/FWEventCenter';
import { FW } from '../FW';

/** Milliseconds for the answer: browsers open few connections to one server, and files that hang hold some of them. */
const PATIENCE = 5000;
/** Answers of a server that has the file no more. */
const GONE = [404, 410];

/** Whether a server may still have a file that hasn't come: only it can deny that. Tells when a newer release has taken its place. */
export async function isServed(address: string): Promise<boolean> {
  // A browser's cache would have it wait for a request that hangs
  const status = await request(address, { method: 'head', cache: 'no-store', patience: PATIENCE }).then(
    () => 200,
    (failure: RequestFailure) => failure.status,
  );
  const isGone = GONE.includes(status);
  if (isGone) FW.EventCenter.eventProxy.dispatchEvent(FWEventCenterEventType.fileGone, address);
  return !isGone;
}
