import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { CmdLeagueCheckField } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { rules } from './LeagueForm';

const { CmdLeagueCheckField_code: CODE } = CmdLeagueCheckField;

/** What has come of checking a word: a league can take it, nobody can, or another league has it. */
const [FREE, WRONG, TAKEN] = [1, 0, -1];

interface Word {
  readonly type: CmdLeagueCheckField;
  readonly str: string;
}

/** Where the player writes the name or the code of a league. It goes back to the form that asks for it. */
export class PanelLeagueChangeTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueChangeTips';

  private type = CODE;
  /** Of the player's league. */
  private current = '';
  private word = '';
  /** Belongs to the word; nothing comes of it if the server can't be asked. */
  private result: Promise<number | undefined> | undefined;

  getPoolUrl() {
    return 'ui://league/组件_联盟_联盟改名' as const;
  }

  init({ str, type }: Word): void {
    const { com } = this;
    const league = Game.ModelMgr.ModelLeague.cmdLeagueInfo;
    this.type = type;
    this.current = (type === CODE ? league?.code : league?.name) ?? '';
    this.setTitle(type === CODE ? FW.G_W('联盟代号') : FW.G_W('联盟名字'));
    com.tm('文本_规则').text = rules[type]();
    com.tm('输入框_联盟名称').prompt = '';
    com.tm('输入框_联盟名称').text = str;
    com.tm('输入框_联盟名称').setOn('input', this, this.read);
    com.tm('按钮_确定').setClick(this, this.confirm);
    this.word = str;
    this.show();
    if (str) void this.check();
  }

  private read(): void {
    const word = this.com.tm('输入框_联盟名称').text.trim();
    if (word === this.word) return;
    this.word = word;
    this.result = undefined;
    this.show();
    if (word) void this.check();
  }

  /** What is right or wrong for everybody needs no question. */
  private check(): Promise<number | undefined> {
    const { word } = this;
    const result = (this.result ??= this.judge(word));
    void result.then((known) => {
      if (this.isDestroyed() || result !== this.result) return;
      // It is asked anew
      if (known === undefined) this.result = undefined;
      else this.show(known);
    });
    return result;
  }

  private async judge(word: string): Promise<number | undefined> {
    if (word === this.current) return FREE;
    if (!this.isFit(word)) return WRONG;
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueFieldCheckReqMsg', { checkField: this.type, word }, this);
    return answer?.checkResult;
  }

  private isFit(word: string): boolean {
    const { RefForbidWord, RefLeagueConfig } = Game.RefMgr;
    if (this.type === CODE) return word.length === RefLeagueConfig.setting('codeLength');
    const [least, most] = RefLeagueConfig.setting('nameCharacterRange')!;
    const length = StringUtil.getCharLength(word);
    return length >= least && length <= most && !RefForbidWord.isHaveForbidWord(word) && !RefForbidWord.isHaveIllegalName(word);
  }

  /** Without a result nothing is known of the word yet. */
  private show(result?: number): void {
    const { com, current, type, word } = this;
    const isChecked = result !== undefined && !!word && word !== current;
    com.tm('文本_错误提示').text = isChecked ? this.faultOf(result) : '';
    com.tm('按钮_对错').visible = isChecked;
    com.tm('按钮_对错').tmc('状态').selectedPage = result === FREE ? '对' : '错';
    const { RefLeagueConfig } = Game.RefMgr;
    const most = type === CODE ? RefLeagueConfig.setting('codeLength')! : RefLeagueConfig.setting('nameCharacterRange')![1];
    com.tm('文本_剩余字符').fill({ count: Math.max(0, most - StringUtil.getCharLength(word)) });
  }

  private faultOf(result: number): string {
    const isCode = this.type === CODE;
    if (result === WRONG) return isCode ? FW.G_W('代号不合法') : FW.G_W('名字不合法');
    if (result === TAKEN) return isCode ? FW.G_W('该代号已被占用') : FW.G_W('该名字已被占用');
    return '';
  }

  private async confirm(): Promise<void> {
    this.read();
    const { current, type, word } = this;
    if (!word || word === current) return this.closePanel();
    const checkResult = await this.check();
    // He may write on meanwhile
    if (this.isDestroyed() || checkResult === undefined || word !== this.word) return;
    if (checkResult !== FREE) return Game.showTip(rules[type]());
    Game.dispatchEvent(EventCenterEventType.changeLeagueNameOrCode, { type, str: word, checkResult });
    await this.closePanel();
  }
}
