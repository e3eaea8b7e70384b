/*
 * Draws the side panel through which the gallery's state is changed. It keeps no state of its own:
 * a click calls change with the altered field, and the marks on the buttons move when show is
 * called again with the new state. Problems have a section to themselves, which showProblems can
 * refill between two calls of show.
 */
import { Component } from '../../src/uikit';
import type { ComponentItem, UIObject } from '../../src/uikit';
import { choices, make } from './dom';
import type { Language } from './language';
import { problems } from './problems';
import { GROUNDS, SIZES } from './state';
import type { State } from './state';
import { controllersOf } from './switches';

/** What can be switched on the view that is shown, and what is wrong with it. */
export class Panel {
  readonly element = make('aside');
  private readonly problems = make('section', { className: 'problems' });

  constructor(private readonly change: (change: Partial<State>) => void) {}

  show(state: State, view: UIObject | undefined): void {
    const { change } = this;
    // This detaches the problems section too. The same element is put back below, so what
    // showProblems wrote into it stays.
    this.element.textContent = '';
    this.element.append(
      make('h1', {}, state.view),
      this.problems,
      group(
        'Screen',
        choices(SIZES, state.size, (size) => change({ size })),
      ),
      group(
        'Language',
        choices(['zh', 'en'], state.language, (language) => change({ language: language as Language })),
      ),
      group(
        'Ground',
        choices(Object.keys(GROUNDS), state.ground, (ground) => change({ ground: ground as State['ground'] })),
      ),
      ...(view instanceof Component ? this.switches(state, view) : []),
    );
  }

  showProblems(): void {
    this.problems.textContent = '';
    this.problems.append(...problems.map((problem) => make('p', {}, problem)));
  }

  /**
   * Pages of other controllers are merged in, not lost: with { a: '1' } in the state, picking 2 on
   * b asks for { a: '1', b: '2' }. A view without transitions gets no Play group.
   */
  private switches({ pages, play }: State, view: Component): HTMLElement[] {
    const moves = Object.keys((view.item?.data as ComponentItem | undefined)?.moves ?? {});
    return [
      ...(moves.length
        ? [
            group(
              'Play',
              choices(moves, play, (name) => this.change({ play: name })),
            ),
          ]
        : []),
      ...[...controllersOf(view)].map(([name, controller]) =>
        group(
          name,
          choices(controller.pages, controller.selectedPage, (page) => this.change({ pages: { ...pages, [name]: page } })),
        ),
      ),
    ];
  }
}

const group = (title: string, ...inside: HTMLElement[]): HTMLElement => make('section', {}, make('h2', {}, title), ...inside);
