import { only } from '../../framework/base/only';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail, CmdMailView } from '../../netProto/messages';
import { MAIL_TYPE } from '../controller/CtrlUtil';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { sortBy } from '../utils/sortBy';
import { ModelImpl } from './ModelImpl';

const { MAIL_SYSTEM, MAIL_BATTLE, MAIL_FAMILY, MAIL_COLLECTION } = MAIL_TYPE;
const {
  CmdMailType_system: SYSTEM,
  CmdMailType_reward: REWARD,
  CmdMailType_noshow_button: NOTE,
  CmdMailType_alliance: LEAGUE,
  CmdMailType_collect: GATHERING,
} = CmdMailType;

/** Reports of scouts, which have one row together, and so have those of gathering. */
const SPYING = [
  CmdMailType.CmdMailType_spy,
  CmdMailType.CmdMailType_spy_major_city,
  CmdMailType.CmdMailType_bySpy,
  CmdMailType.CmdMailType_advanced_spy,
];

/** The mail box as its screens know it: by its tabs. */
export class ModelMail extends ModelImpl {
  static override readonly __cname: string = 'ModelMail';

  static get instance(): ModelMail {
    return only(ModelMail);
  }

  /** The tab that was shown last. */
  currentPage = MAIL_SYSTEM;

  private readonly views = new Map<MAIL_TYPE, readonly CmdMailView[]>();
  /** Whole mails that were read since their tab was listed. */
  private readonly mails = new Map<MAIL_TYPE, CmdMail[]>();

  onInitGame(): void {
    Game.addListener(EventCenterEventType.noLeague, this, this.forgetLeague);
  }

  /** The next one to enter may be somebody else. */
  onExitGame(): void {
    this.currentPage = MAIL_SYSTEM;
    this.views.clear();
    this.mails.clear();
  }

  private forgetLeague(): void {
    this.views.delete(MAIL_FAMILY);
    this.mails.delete(MAIL_FAMILY);
  }

  // ---- Lists ----

  /** Takes what the server lists in a tab. What has news or a reward comes first. */
  setTlCmdMailView(tab: MAIL_TYPE, rows: readonly CmdMailView[]): void {
    const order = ({ id, state, sendTime, takeReward }: CmdMailView): number[] => [
      state && 1,
      Number(takeReward),
      -sendTime,
      -id,
    ];
    this.views.set(tab, sortBy([...rows], order));
    this.mails.delete(tab);
  }

  getTlCmdMailView(tab: MAIL_TYPE): readonly CmdMailView[] {
    return this.views.get(tab) ?? [];
  }

  /** Keeps a mail that was read, as it was the last time. */
  setTlAllCmdMail(mail: CmdMail): void {
    const { id, type, cmdMailType, collection } = mail;
    const isOther = (each: CmdMail): boolean => each.id !== id || each.type !== type;
    // Notes without a button are kept with the reports
    const tab = cmdMailType === NOTE ? MAIL_BATTLE : tabOf(cmdMailType);
    for (const each of collection ? [tab, MAIL_COLLECTION] : [tab])
      this.mails.set(each, [...this.getTlCmdMail(each).filter(isOther), mail]);
  }

  getTlCmdMail(tab: MAIL_TYPE): readonly CmdMail[] {
    return this.mails.get(tab) ?? [];
  }

  // ---- Places in the lists ----

  getTlCmdMailViewLength(kind: CmdMailType): number {
    return this.getTlCmdMailView(tabOf(kind)).length;
  }

  getTlCollectMailLength(): number {
    return this.getTlCmdMailView(MAIL_COLLECTION).length;
  }

  getCollectMailIndex(id: number, type?: number): number | undefined {
    return indexIn(this.getTlCmdMailView(MAIL_COLLECTION), (row) => row.id === id && (type === undefined || row.type === type));
  }

  /** For a report that has a row with others, the place of that. */
  getCmdMailIndex(id: number, kind: CmdMailType, type?: number): number | undefined {
    const tab = tabOf(kind);
    return indexIn(this.getTlCmdMailView(tab), (row) => {
      if (SPYING.includes(kind)) return SPYING.includes(row.cmdMailType);
      if (kind === GATHERING) return row.cmdMailType === GATHERING;
      return row.id === id && (tab !== MAIL_SYSTEM || type === undefined || row.type === type);
    });
  }
}

/** Where mails of a kind are listed. */
function tabOf(kind: CmdMailType): MAIL_TYPE {
  if (kind === LEAGUE) return MAIL_FAMILY;
  return [SYSTEM, REWARD, NOTE].includes(kind) ? MAIL_SYSTEM : MAIL_BATTLE;
}

function indexIn(rows: readonly CmdMailView[], isMeant: (row: CmdMailView) => boolean): number | undefined {
  const index = rows.findIndex(isMeant);
  return index < 0 ? undefined : index;
}

export const model = ModelMail;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelMail: ModelMail;
  }
}
