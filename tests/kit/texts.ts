import { Component, RichText, Text, TextInput, wordsIn } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { whyUnseen } from './sight';

/** What a player can read of a view right now, in the order in which the view is written. */
export function texts(view: UIObject): string[] {
  if (!view.alpha) return [];
  if (view instanceof Text) {
    const words = wordsOf(view).trim();
    return words && !whyUnseen(view) ? [words] : [];
  }
  if (!(view instanceof Component)) return [];
  const { header, footer } = view.scrollPane ?? {};
  return [header, ...view.children, footer].flatMap((child) => (child ? texts(child) : []));
}

function wordsOf(text: Text): string {
  if (text instanceof TextInput) return text.text || text.prompt;
  return text instanceof RichText ? wordsIn(text.text) : text.text;
}
