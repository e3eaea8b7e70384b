import { TaskQueue } from '../task/TaskQueue';
import { Http } from './Http';
import type { HttpArgs } from './Http';

const queue = new TaskQueue();

/** Sends reports one after another, in their order; nobody waits for an answer. */
export class HttpQueue {
  static send(method: 'get' | 'post', url: string, args?: HttpArgs): void {
    void queue.queue(null, async () => {
      if (method === 'post') await Http.instance.post2(url, args, false, false);
      else await Http.instance.get2(url, args, false);
    });
  }
}
