import type { Component, List, Text } from '../../../../uikit';

// Rows of different screens have different children, so what fills them all looks for these by name

/** Writes into a text, if the row has it. */
export function write(row: Component, name: string, words: string | number): void {
  const text = row.tm(name);
  if (text) text.text = words;
}

/** Turns a controller of a row, or of a child, if it is there: to a page, or on and off. */
export function turn(row: Component | undefined, controller: string, to: string | boolean): void {
  const pages = row?.tmc(controller);
  if (typeof to === 'string') pages?.select(to);
  else if (pages) pages.isOn = to;
}

export const childOf = (row: Component, name: string): Component | undefined => row.tm(name) as Component | undefined;

/** Fills the variables of a designed text. */
export function fill(row: Component, name: string, values: Readonly<Record<string, string | number>>): void {
  (row.tm(name) as Text | undefined)?.fill(values);
}

export const listOf = (row: Component, name: string): List | undefined => row.tm(name) as List | undefined;
