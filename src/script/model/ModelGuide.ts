import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import { CmdClientAppendDataModleEnum } from '../../netProto/CmdInterface';
import { Game } from '../Game';
import type { RequestName } from '../net/messages';
import { ModelImpl } from './ModelImpl';

declare module './ModelMgr' {
  interface ModelMgr {
    ModelGuide: ModelGuide;
  }
}

/** The step of a section that is finished. */
export const FINISHED = -1;

/** Steps of which the platform is told. */
const MILESTONES = [
  { section: 100, step: 1, event: 'Toturial_Begin' },
  { section: 700, step: FINISHED, event: 'Toturial_Complete' },
];

/** How far the player has come in each section of the tutorial. */
export class ModelGuide extends ModelImpl {
  static override readonly __cname: string = 'ModelGuide';

  static get instance(): ModelGuide {
    return only(ModelGuide);
  }

  /** Steps by section of which the server doesn't know yet. A request can tell of one section only. */
  private readonly unsaved = new Map<number, number>();
  private sending = Promise.resolve();
  /** What sections come to with requests that are under way, and had come to before. */
  private readonly risked = new Map<number, { readonly step: number; readonly former: number }>();

  onExitGame(): void {
    this.unsaved.clear();
    this.risked.clear();
  }

  /** The server is about to tell what has become of the requests that were under way. */
  onReconnectStart(): void {
    for (const section of this.risked.keys()) this.undo(section);
  }

  onReconnectEnd(success: boolean): void {
    if (!success) return;
    for (const [section, step] of this.unsaved) put(section, step);
    void this.send();
  }

  /** How many steps of a section are done, or `FINISHED`. */
  getStep(section: number): number {
    // The answer to an earlier step brings that one back
    const own = this.risked.get(section)?.step ?? this.unsaved.get(section);
    return own ?? GameCacheMgr.instance.get('CmdGuide', section)?.stepRefId ?? 0;
  }

  getIsFinish(section: number): boolean {
    if (Game.RefMgr.RefGuideSection.getData(section, false)?.noSaveGuild === 1) return false;
    this.assert(section, 'getIsFinish sectionRefId不能为空');
    return this.getStep(section) === FINISHED;
  }

  /** Only here; `saveGuide` tells the server, too. */
  setIsFinish(section: number, step = FINISHED): void {
    const reached = MILESTONES.find((each) => each.section === section && each.step === step);
    if (reached) Game.AppSdk.sendAdjustEvent(reached.event);
    put(section, step);
  }

  /** Counts at once, and completes when the server has been told. What it doesn't confirm is told again with the next step. */
  async saveGuide(section: number, step = FINISHED): Promise<void> {
    this.setIsFinish(section, step);
    this.log(`保存引导:${section} stepRefId:${step}`);
    this.unsaved.set(section, step);
    await this.send();
  }

  /** The server hears of the step with another request, which `send` sends. If that fails, the step isn't done. */
  async saveWith<A>(
    name: RequestName,
    section: number,
    step: number,
    send: () => Promise<A | undefined>,
  ): Promise<A | undefined> {
    this.risked.set(section, { step, former: this.getStep(section) });
    this.setIsFinish(section, step);
    Game.AppNetwork.pushAppendData(name, encode(section, step));
    const answer = await send();
    if (answer) this.risked.delete(section);
    else {
      Game.AppNetwork.netSocket.removeAppendData(name);
      this.undo(section);
    }
    return answer;
  }

  private undo(section: number): void {
    const { former } = this.risked.get(section) ?? {};
    this.risked.delete(section);
    if (former !== undefined) put(section, former);
  }

  /** One after the other. */
  private send(): Promise<void> {
    return (this.sending = this.sending.then(() => this.sendAll()));
  }

  private async sendAll(): Promise<void> {
    for (const [section, step] of this.unsaved) {
      Game.AppNetwork.pushAppendData('CmdGuideSaveReqMsg', encode(section, step));
      if (!(await Game.AppNetwork.sendQuiet('CmdGuideSaveReqMsg'))) return;
      if (this.unsaved.get(section) === step) this.unsaved.delete(section);
    }
  }

  // ---- Statistics and words ----

  /** Counts an event of `RefGuideCollect`. */
  collect(key: string | undefined): void {
    const id = key && Game.RefMgr.RefGuideCollect.getData(key, false)?.id;
    if (!id) return;
    this.log(`guide collect: ${id}`);
    void Game.AppNetwork.sendQuiet('CmdGuideBiLoggerReqMsg', { refId: id });
  }

  /** Steps name their words by a key, or write them out. */
  getTextByKey(key = ''): string {
    return (key && Game.RefMgr.RefGuideText.getData(key, false)?.text) || key;
  }
}

export const model = ModelGuide;

function put(sectionRefId: number, stepRefId: number): void {
  const cache = GameCacheMgr.instance.getCache('CmdGuide');
  cache.addOrUpdate({ sectionRefId, stepRefId });
  cache.actionAfter();
}

function encode(sectionRefId: number, stepRefId: number): Uint8Array {
  const appendData = ProtoCoder.encodeDataByName('CmdGuideList', { tlCmdGuide: [{ sectionRefId, stepRefId }] });
  const cmdClientAppendDataModleEnum = CmdClientAppendDataModleEnum.CmdGuideList;
  const tlCmdClientAppendDataModle = [{ cmdClientAppendDataModleEnum, appendData }];
  return ProtoCoder.encodeDataByName('CmdClientAppendData', { tlCmdClientAppendDataModle });
}
