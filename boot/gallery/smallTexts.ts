import { Component, Text } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';

/** Smallest font size that players read with ease. Design pixels. */
const LEAST = 18;

/** Texts that had to shrink too much to fit. */
export function smallTexts(object: UIObject): string[] {
  if (object instanceof Component) return object.children.flatMap(smallTexts);
  if (!(object instanceof Text) || !object.reallyShown || !object.text || object.fontSize >= LEAST) return [];
  const fits = object.singleLine ? object.naturalWidth() <= object.width : object.naturalHeight(object.width) <= object.height;
  return fits ? [] : [`"${object.text}" is only ${object.fontSize} pixels high in ${object.describe}`];
}
