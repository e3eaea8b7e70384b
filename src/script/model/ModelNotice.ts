import { clock, storage } from '../../engine';
import { only } from '../../framework/base/only';
import { ModelImpl } from './ModelImpl';
import { askNotices } from './notice/askNotices';

const LOGIN = 2;
/** Milliseconds for which a player waits for a notice. */
const PATIENCE = 3000;
/** Keeps the id of the notice that was read last. */
const READ = 'noticeId';

export interface Notice {
  readonly id: number;
  readonly content: string;
}

/** What the operator tells all players. */
export class ModelNotice extends ModelImpl {
  static override readonly __cname: string = 'ModelNotice';

  static get instance(): ModelNotice {
    return only(ModelNotice);
  }

  private hasNews = false;

  onInitGame(): void {
    this.hasNews = false;
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.requestNotice();
  }

  /** The player hasn't seen the newest notice yet. */
  isHaveNewNotice(): boolean {
    return this.hasNews;
  }

  noteRead({ id }: Notice): void {
    this.hasNews = false;
    storage.set(READ, String(id));
  }

  /** The newest first; nothing if there are none. Type 2 are those before the login. */
  async requestNotice(type?: number): Promise<readonly Notice[] | undefined> {
    const notices = await askNotices<Notice>(type === LOGIN ? 'login' : 'channel');
    if (!notices?.length) return undefined;
    this.hasNews = String(notices[0]!.id) !== (storage.get(READ) ?? '0');
    return notices;
  }

  /** The same for a player who waits, and who isn't kept for long. */
  async showNoticeRequest(type?: number): Promise<readonly Notice[] | undefined> {
    let late = (): void => {};
    const limit = new Promise<undefined>((resolve) => (late = () => resolve(undefined)));
    clock.once(PATIENCE, null, late);
    try {
      return await Promise.race([this.requestNotice(type), limit]);
    } finally {
      clock.clear(null, late);
    }
  }
}

export const model = ModelNotice;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelNotice: ModelNotice;
  }
}
