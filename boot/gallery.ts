/*
 * Runs the gallery page. The address gives the first state, choices in the list or the panel
 * change it through set, and show brings it to the list, the stage and the panel. The state is
 * replaced as a whole, never altered in place. Once the first view has been asked for and shown, a
 * global object offers the same views to scripts, without changing the page's state or address.
 */
import { fontsReady, reportFault, stage } from '../src/engine';
import type { Size } from '../src/engine';
import { Panel } from './gallery/Panel';
import { forgetTexts } from './gallery/language';
import { problems, watchProblems } from './gallery/problems';
import { Showcase } from './gallery/Showcase';
import { readState, writeState } from './gallery/state';
import type { State } from './gallery/state';
import { ViewList } from './gallery/ViewList';
import { listViews } from './gallery/views';
import { renewPackages } from './packages';

/** What the command that takes pictures finds in the page. */
export interface Gallery {
  views: string[];
  /** Answers what is wrong with a view, how large the stage is, and which part of it the view takes up. */
  show(shown: Partial<State>): Promise<{ problems: readonly string[]; stage: Size; view: Size & { x: number; y: number } }>;
}

async function main(): Promise<void> {
  let state = readState(location.search);
  const views = await listViews();
  const panel = new Panel((change) => set(change));
  // Pages and transition are named after parts of the old view, so a new one starts without them.
  const list = new ViewList(views, (view) => set({ view, pages: {}, play: '' }));
  const showcase = new Showcase(() => innerWidth - list.element.offsetWidth - panel.element.offsetWidth);
  watchProblems(() => panel.showProblems());

  const set = (change: Partial<State>): void => {
    state = { ...state, ...change };
    history.replaceState(null, '', writeState(state));
    show().catch(reportFault);
  };
  const show = async (): Promise<void> => {
    list.mark(state.view);
    // False means that a newer request has taken the stage, so the panel must not be drawn for
    // this older one.
    if (!(await showcase.show(state))) return;
    panel.show(state, showcase.view);
    await showcase.complete();
    document.body.dataset.ready = 'yes';
  };

  /** Changed views come up in the open page. */
  const renew = async (): Promise<void> => {
    forgetTexts();
    // The packages must be renewed before listViews is asked again, as its answer decides between
    // drawing anew and a reload.
    await renewPackages();
    // Names of new and lost views stand in the list
    if (JSON.stringify([...(await listViews())]) === JSON.stringify([...views])) await show();
    else location.reload();
  };
  addEventListener('data-built', (event) => {
    event.preventDefault();
    renew().catch(reportFault);
  });

  document.body.append(list.element, panel.element);
  await Promise.all([stage.start(), fontsReady()]);
  await show();

  const gallery: Gallery = {
    views: [...views].flatMap(([name, items]) => items.map((item) => `${name}/${item}`)),
    async show(shown) {
      await showcase.show({ ...state, ...shown });
      await showcase.complete();
      // Without a view the answer is an empty box at 0, 0.
      const { width = 0, height = 0 } = showcase.view ?? {};
      const corner = showcase.view?.localToGlobal() ?? { x: 0, y: 0 };
      return { problems, stage: { width: stage.width, height: stage.height }, view: { ...corner, width, height } };
    },
  };
  Object.assign(globalThis, { gallery });
}

main().catch(reportFault);
