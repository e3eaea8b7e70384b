import { Asked } from '../utils/Asked';
import { GameImpl } from '../utils/GameImpl';

/** Turns caches and tables into answers for the views. One of each class, reached through `Game.ModelMgr`. */
export class ModelImpl extends GameImpl {
  static override readonly __cname: string = 'ModelImpl';

  /** Forgotten when a role enters, and renewed after each reconnect. */
  readonly asked: Asked<unknown, never>[] = [];

  protected asks<Told, Question extends readonly unknown[] = []>(
    ask: (...question: Question) => Promise<Told | undefined>,
  ): Asked<Told, Question> {
    const asked = new Asked(ask);
    this.asked.push(asked as unknown as Asked<unknown, never>);
    return asked;
  }
}
