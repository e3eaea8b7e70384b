/*
 * Draws a row of the two test lists, where a tick means that the system is stopped or left out.
 */
import type { ViewAt } from '../../../../../uikit';

export interface SystemSwitch {
  /** Name of the system's class. */
  readonly code: string;
  readonly label: string;
}

export function showSwitch(item: ViewAt<'ui://test/组件_开关'>, { label }: SystemSwitch, isChosen: boolean): void {
  item.tm('text').text = label;
  item.tmc('选中').isOn = isChosen;
}
