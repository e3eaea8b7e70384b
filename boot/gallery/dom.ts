type Props<K extends keyof HTMLElementTagNameMap> = Partial<Omit<HTMLElementTagNameMap[K], 'children' | 'style'>>;

/** An element of the page with what stands in it. */
export function make<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  props: Props<K> = {},
  ...inside: (Node | string)[]
): HTMLElementTagNameMap[K] {
  const element = Object.assign(document.createElement(tag), props);
  element.append(...inside);
  return element;
}

/** One button for each choice, the chosen one marked. */
export const choices = (names: readonly string[], chosen: string, choose: (name: string) => void): HTMLElement =>
  make(
    'div',
    { className: 'choices' },
    ...names.map((name) => make('button', { textContent: name, ariaPressed: `${name === chosen}`, onclick: () => choose(name) })),
  );
