/*
 * Builds the links to all views and keeps track of which are visible and which is current. A click
 * or an arrow key only calls choose; the mark moves when the owner calls mark in return. The map
 * of links is shared: link fills it while the groups are built, and marking, searching and
 * stepping go through it in that same order, which is also the order on the page.
 */
import { make } from './dom';

/** All views by package, with a field that searches them. */
export class ViewList {
  readonly element: HTMLElement;

  private readonly search = make('input', { type: 'search', placeholder: 'Search views  ( / )' });
  private readonly groups: HTMLElement[];
  private readonly links = new Map<string, HTMLAnchorElement>();

  constructor(
    views: ReadonlyMap<string, readonly string[]>,
    private readonly choose: (view: string) => void,
  ) {
    this.groups = [...views].map(([name, items]) =>
      make('section', {}, make('h2', {}, name), ...items.map((item) => this.link(name, item))),
    );
    this.element = make('div', { className: 'views' }, this.search, make('div', {}, ...this.groups));
    this.search.addEventListener('input', () => this.filter());
    addEventListener('keydown', (event) => this.pressed(event));
  }

  mark(view: string): void {
    for (const [name, link] of this.links) link.ariaCurrent = `${name === view}`;
    this.links.get(view)?.scrollIntoView({ block: 'nearest' });
  }

  private link(packageName: string, item: string): HTMLAnchorElement {
    const view = `${packageName}/${item}`;
    const onclick = (event: Event): void => {
      // Otherwise the browser would follow the href and load the page anew.
      event.preventDefault();
      this.choose(view);
    };
    const link = make('a', { href: `?view=${encodeURIComponent(view)}`, textContent: item, onclick });
    this.links.set(view, link);
    return link;
  }

  private filter(): void {
    // Each word must occur, in whatever order or case: "btn com" finds "common/BtnRed". An empty
    // field gives one empty word, which every name includes, so all links show.
    const words = this.search.value.toLowerCase().split(/\s+/);
    for (const [view, link] of this.links) link.hidden = !words.every((word) => view.toLowerCase().includes(word));
    for (const group of this.groups) group.hidden = !group.querySelector('a:not([hidden])');
  }

  /** Up and down go through what the search has left. */
  private pressed(event: KeyboardEvent): void {
    const { activeElement } = document;
    // What is typed into a field of the view is meant for that
    if (activeElement !== document.body && !this.element.contains(activeElement)) return;
    if (event.key === '/' && activeElement !== this.search) {
      event.preventDefault();
      this.search.select();
    }
    const step = event.key === 'ArrowDown' ? 1 : event.key === 'ArrowUp' ? -1 : 0;
    if (!step) return;
    event.preventDefault();
    const shown = [...this.links].filter(([, link]) => !link.hidden);
    const at = shown.findIndex(([, link]) => link.ariaCurrent === 'true');
    // If no visible link is marked, the first one is taken. Past either end there is no entry, and
    // the choice stays.
    const next = shown[at < 0 ? 0 : at + step];
    if (next) this.choose(next[0]);
  }
}
