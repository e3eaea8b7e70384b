import { RefGame } from '../../script/ref/RefGame';
import type { Component, Loader } from '../../uikit';

/** Shows what a table names for it. */
export function showPicture(view: Component, icon: string): void {
  (view.tm('icon') as Loader).url = RefGame.urlOf(icon);
}
