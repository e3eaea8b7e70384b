import type { CmdCapitalOfficer } from '../../../netProto/messages';
import { childOf, write } from '../../../script/controller/common/rows/children';
import type { Component } from '../../../uikit';
import { showPicture } from '../pictures';
import { Game } from '../../../script/Game';
import type { CapitalOfficer } from '../../../script/ref/rows/activities';

/** Offices above it are a burden for whoever holds them. */
const LAST_HONOUR = 1000;

/** An office, and who holds it. */
export interface Post {
  readonly office: CapitalOfficer;
  cmd?: CmdCapitalOfficer;
}

export const isBurden = ({ id }: CapitalOfficer): boolean => id > LAST_HONOUR;

/** All offices in the order of their table. */
export class Offices {
  readonly posts: readonly Post[] = Game.RefMgr.RefCapitalOfficer.getTlRef().map(({ data }): Post => ({ office: data }));

  private readonly caller: { readonly destroyed: boolean };

  constructor(caller: { readonly destroyed: boolean }) {
    this.caller = caller;
  }

  /** Asks who holds them. Answers whether that is known now. */
  async ask(): Promise<boolean> {
    const told = await Game.AppNetwork.send('CmdCapitalOfficerInfoReqMsg', {}, this.caller);
    if (!told || this.caller.destroyed) return false;
    for (const post of this.posts) post.cmd = told.tlCmdCapitalOfficer.find(({ type }) => type === post.office.id);
    return true;
  }
}

/** What it is called, with its picture. */
export function showOffice(view: Component, office: CapitalOfficer): void {
  const sign = childOf(view, '组件_官职')!;
  write(sign, '文本_官职', office.name);
  showPicture(sign, office.icon);
}
