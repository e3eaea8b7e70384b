import { clock, loader, stage } from '../../src/engine';
import { Component, createObject, Root, services } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { addPackagesOf } from '../packages';
import { fill } from './fill';
import { speak } from './language';
import { hiddenWords } from './hiddenWords';
import { forgetProblems, tell } from './problems';
import { putOnScreen } from './putOnScreen';
import { smallTexts } from './smallTexts';
import { GROUNDS } from './state';
import type { State } from './state';
import { controllersOf } from './switches';

/** Frames until what has arrived is drawn. */
const DRAWN = 3;

/** Room around sheets. Pixels. */
const EDGE = 60;

/** The stage with one view on it, filled and turned as the state says. */
export class Showcase {
  view: UIObject | undefined;

  private readonly root = new Root();
  /** Counts what was asked for: the last one wins. */
  private turn = 0;

  /** Told how much of the page's width nothing else takes up. */
  constructor(private readonly freeWidth: () => number) {
    services.needPackage = (_, address, target) => {
      void addPackagesOf(address).then(() => {
        if (!target.destroyed) target.reload();
      });
    };
  }

  /** False when another view was asked for meanwhile. */
  async show(state: State): Promise<boolean> {
    const turn = ++this.turn;
    const address = `ui://${state.view}`;
    await Promise.all([speak(state.language), addPackagesOf(address)]);
    if (turn !== this.turn) return false;

    forgetProblems();
    this.root.removeChildren(true);
    const [width, height] = state.size.split('x').map(Number);
    stage.set({ width, height, background: GROUNDS[state.ground] });
    this.view = createObject(address);
    if (this.view) this.place(this.view, state);
    return true;
  }

  /** Waits until all pictures of the view are drawn, and tells which texts are hard to read. */
  async complete(): Promise<void> {
    const { turn } = this;
    do await new Promise<void>((drawn) => clock.frameOnce(DRAWN, null, drawn, [], false));
    while (loader.running && turn === this.turn);
    if (turn === this.turn && this.view) for (const text of [...smallTexts(this.view), ...hiddenWords(this.view)]) tell(text);
  }

  /** Code also fills what stands on the stage already. */
  private place(view: UIObject, { pages, play }: State): void {
    // Sheets of many pieces get all the room that there is
    if (view.width > stage.width || view.height > stage.height) {
      const pixel = Math.max((view.width + EDGE) / this.freeWidth(), (view.height + EDGE) / innerHeight);
      stage.set({ width: Math.ceil(innerWidth * pixel), height: Math.ceil(innerHeight * pixel) });
    }
    putOnScreen(view, this.root);
    if (!(view instanceof Component)) return;
    fill(view);
    const controllers = controllersOf(view);
    for (const [name, page] of Object.entries(pages)) controllers.get(name)?.select(page);
    if (play) view.getTransition(play)?.play();
  }
}
