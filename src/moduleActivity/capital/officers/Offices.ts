import type { BaseImpl } from '../../../framework/base/BaseImpl';
import type { CmdCapitalOfficer } from '../../../netProto/messages';
import { childOf, write } from '../../../script/controller/common/rows/children';
import type { Component } from '../../../uikit';
import { showPicture } from '../pictures';
import { Game } from '../../../script/Game';
import type { CapitalOfficer } from '../../../script/ref/rows/activities';

/** Offices below it are an honour, and those above it a burden for whoever holds them. */
const BOUND = 1000;

/** An office, and who holds it. */
export interface Post {
  readonly office: CapitalOfficer;
  cmd?: CmdCapitalOfficer;
}

export const isHonour = ({ id }: CapitalOfficer): boolean => id < BOUND;
export const isBurden = ({ id }: CapitalOfficer): boolean => id > BOUND;

/** All offices in the order of their table. */
export class Offices {
  readonly posts: readonly Post[] = Game.RefMgr.RefCapitalOfficer.getTlRef().map(({ data }): Post => ({ office: data }));

  private readonly caller: Pick<BaseImpl, 'destroyed' | 'error'>;

  constructor(caller: Pick<BaseImpl, 'destroyed' | 'error'>) {
    this.caller = caller;
  }

  /** Asks who holds them. Answers whether that is known now. */
  async ask(): Promise<boolean> {
    const told = await Game.AppNetwork.send('CmdCapitalOfficerInfoReqMsg', {}, this.caller);
    if (!told || this.caller.destroyed) return false;
    for (const post of this.posts) post.cmd = told.tlCmdCapitalOfficer.find(({ type }) => type === post.office.id);
    for (const { type } of told.tlCmdCapitalOfficer)
      if (!this.posts.some(({ office }) => office.id === type)) this.caller.error(`There is no office ${type}`);
    return true;
  }
}

/** What it is called, with its picture. */
export function showOffice(view: Component, office: CapitalOfficer): void {
  const sign = childOf(view, '组件_官职')!;
  write(sign, '文本_官职', office.name);
  showPicture(sign, office.icon);
}
