import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { rowsOf } from '../../localserver/tables';
import type { GameServer } from '../../localserver/game/GameServer';
import { BELOW_PAGES, buildScript } from '../../tools/build/scripts';
import { root } from '../../tools/paths';
import { CmdSoldierStatus, CmdTaskStatusEnum } from '../../src/netProto/CmdInterface';
import type { Task } from '../../src/script/ref/rows/tasks';
import { frames } from './engine';
import type * as PupilPage from './pupilPage';
import type { Visitor } from './visitor';

declare const PUPIL: typeof PupilPage;

const SCRIPT = path.join(root, 'build/tests/pupil.js');

// Milliseconds of the game, which passes as fast as it can
const STEP = 300;
const AFTER_TOUCH = 600;
// Milliseconds: the tutorial goes by the server's time
/** Without anything to do, until he closes what is open. */
const PATIENCE = 8000;
/** Until nobody believes any more that he gets on. */
const STUCK = 60_000;
/** Touches after which nobody does either: without trouble 60 are enough. */
const MOST = 500;
/** Looks until he goes on by himself. */
const IDLE = 4;

// Lessons, and the step of one that is over
const [FIGHT, WOUNDED] = ['400', '650'];
const FINISHED = -1;

const order = rowsOf<Task>('mainTask').map(({ id }) => id);

/**
 * Learns the game as somebody who has never seen such a one: he skips the film, puts dialogs away, taps what is pointed at and
 * drags as he is shown. What players do between lessons counts as done.
 */
export class Pupil {
  /** Each touch, with the lesson and what it was for. */
  readonly diary: string[] = [];
  /** Is told of each lesson that begins; true if the page was loaded anew. */
  onLesson: (section: string) => Promise<boolean> = async () => false;

  private readonly lessons = new Set<string>();

  static async prepare(): Promise<void> {
    await buildScript({ input: 'tests/browser/pupilPage.ts', global: 'PUPIL', reads: BELOW_PAGES }, SCRIPT, true);
  }

  constructor(
    private readonly visitor: Visitor,
    private readonly game: GameServer,
  ) {}

  /** Until nothing is left to learn. */
  async learn(): Promise<void> {
    await this.open();
    let idle = 0;
    let last = Date.now();
    while (true) {
      const waited = Date.now() - last;
      const { isBusy, isOut, isWaiting, left, lesson, touch } = await this.visitor.page.evaluate(
        (i) => PUPIL.look(i),
        waited > PATIENCE,
      );
      if (!left.length) return;
      if (waited > STUCK || this.diary.length > MOST)
        throw new Error(`The tutorial is stuck, with ${left.join()} to come:\n${this.diary.join('\n')}`);
      if (isOut) await this.comeBack();
      const [section] = lesson.split('.') as [string];
      if (touch && lesson && !this.lessons.has(section)) {
        this.lessons.add(section);
        if (await this.onLesson(section)) await this.open();
        continue;
      }
      if (touch) {
        this.diary.push(`${lesson} ${touch.why}`);
        await this.touch(touch);
        last = Date.now();
      }
      idle = touch || isBusy || lesson ? 0 : idle + 1;
      if (idle >= IDLE) this.playOn();
      const time = touch ? AFTER_TOUCH : STEP;
      if (isWaiting) await pause(time);
      else await this.visitor.page.evaluate((milliseconds) => PUPIL.pass(milliseconds), time);
    }
  }

  private async open(): Promise<void> {
    await this.visitor.page.addScriptTag({ path: SCRIPT });
  }

  /** The game has put him out. */
  private async comeBack(): Promise<void> {
    this.diary.push('out');
    await this.visitor.enter();
  }

  private async touch({ at, to }: PupilPage.Touch): Promise<void> {
    const { mouse } = this.visitor.page;
    if (!to) return mouse.click(at.x, at.y, { delay: 50 });
    await mouse.move(at.x, at.y);
    await mouse.down();
    await mouse.move(to.x, to.y, { steps: 8 });
    await frames(this.visitor.page);
    await mouse.up();
  }

  /** Does the next task, and becomes as strong as players are by then. */
  private playOn(): void {
    const role = this.game.roles.at(-1)!;
    const { store } = role;
    const [task] = store.rows('CmdTask').toSorted((a, b) => order.indexOf(a.refId) - order.indexOf(b.refId));
    if (!task) return;
    const level = Math.max(store.get('CmdPlayer')!.level, 1 + Math.floor((order.indexOf(task.refId) + 1) / 3));
    this.game.change(role, () => {
      store.put('CmdPlayer', { level });
      store.put('CmdTask', { cmdTaskStatusEnum: CmdTaskStatusEnum.TaskStatus_complete }, task.refId);
      // Sooner or later everybody loses a fight
      const hasFought = store.get('CmdGuide', FIGHT)?.stepRefId === FINISHED;
      const [soldier] = hasFought && !store.get('CmdGuide', WOUNDED) ? store.rows('CmdSoldier') : [];
      if (soldier) store.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, soldier.id);
    });
  }
}
