import { FW } from '../../framework/FW';
import type { CmdLeagueInfo } from '../../netProto/messages';
import { CmdLeagueCheckField } from '../../netProto/CmdInterface';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';

const { CmdLeagueCheckField_code: CODE, CmdLeagueCheckField_name: NAME } = CmdLeagueCheckField;

/** A name or code that the player has entered in a window of its own. */
export interface EnteredWord {
  readonly type: CmdLeagueCheckField;
  readonly str: string;
  /** 1 if a league can take it. */
  readonly checkResult: number;
}

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.changeLeagueNameOrCode]: [word: EnteredWord];
  }
}

/** Level that a league can ask of its members at most. */
const MAX_APPLY_LEVEL = 80;

/** By what others know a league, and whom it takes in, as the player chooses it. */
export class LeagueForm {
  private color = '';
  private levelLimit: number;
  private recruitType: boolean;

  /** `owner` is the screen that has the form. */
  constructor(
    owner: object,
    private readonly com: ViewAt<'ui://league/组件_联盟_表单'>,
    { code, levelLimit, name, recruitType }: Pick<CmdLeagueInfo, 'code' | 'levelLimit' | 'name' | 'recruitType'>,
  ) {
    this.levelLimit = levelLimit;
    this.recruitType = recruitType;
    const { CtrlLeague, CtrlTip } = Game.CtrlMgr;
    com.tm('输入框_联盟名称').text = name;
    com.tm('输入框_联盟代号').text = code;
    com.tm('输入框_联盟名称').prompt = FW.G_W('{0}-{1}个字符', ...Game.RefMgr.RefLeagueConfig.setting('nameCharacterRange')!);
    com.tm('输入框_联盟代号').prompt = FW.G_W('{0}个字母或数字', Game.RefMgr.RefLeagueConfig.setting('codeLength')!);
    com.tmc('名称检查').selectedPage = '无';
    com.tmc('代号检查').selectedPage = '无';
    com.tm('按钮_名称输入框').setClick(owner, () => CtrlLeague!.showPanelLeagueChangeTips(NAME, this.name));
    com.tm('按钮_代号输入框').setClick(owner, () => CtrlLeague!.showPanelLeagueChangeTips(CODE, this.code));
    com.tm('按钮_选择徽章').setClick(owner, () => CtrlLeague!.showPanelLeagueBadge());
    com.tm('按钮_选择颜色').setClick(owner, () => CtrlLeague!.showPanelLeagueColor(this.color));
    com.tm('按钮_等级减少').setClick(owner, () => this.changeLevel(-1));
    com.tm('按钮_等级增大').setClick(owner, () => this.changeLevel(1));
    com.tm('按钮_开关').setClick(owner, () => this.setRecruiting(!this.recruitType));
    com.tm('按钮_通用_问号').setClick(owner, () => CtrlTip.showPanelShowHelpByKey('lianmengchengyuan'));
    Game.addListener(EventCenterEventType.changeLeagueNameOrCode, owner, (word: EnteredWord) => this.take(word));
    this.changeLevel(0);
    this.setRecruiting(recruitType);
    this.showLooks();
  }

  get name(): string {
    return this.com.tm('输入框_联盟名称').text.trim();
  }

  get code(): string {
    return this.com.tm('输入框_联盟代号').text.trim();
  }

  /** All but the name and the code, as requests have it. */
  get details(): Pick<CmdLeagueInfo, 'color' | 'icon' | 'levelLimit' | 'recruitType'> {
    const { color, levelLimit, recruitType } = this;
    const icon = Game.ModelMgr.ModelLeague.selectLeagueBadge;
    return { levelLimit, recruitType, icon, color: Game.RefMgr.RefLeagueColorKey.getData(color)?.id ?? 0 };
  }

  /** Tells the player what is wrong with the words that he has entered. */
  checkWords(): boolean {
    const isWrong = (mark: '代号检查' | '名称检查'): boolean => this.com.tmc(mark).selectedPage === '错误';
    if (isWrong('名称检查')) Game.showTip(rules[NAME]());
    else if (isWrong('代号检查')) Game.showTip(FW.G_W('代号应为3个字符，字母或数字'));
    else return true;
    return false;
  }

  /** Badge and colour as they are chosen now. Until the player chooses a colour it is another one each time. */
  showLooks(): void {
    const { com } = this;
    const { selectLeagueBadge, selectLeagueColor } = Game.ModelMgr.ModelLeague;
    this.color = selectLeagueColor;
    com.tm('按钮_选择徽章', '装载器_徽章').url = RefGame.urlOf(selectLeagueBadge);
    com.tm('按钮_选择颜色', '装载器_颜色').url = RefGame.urlOf(selectLeagueColor);
  }

  private take({ checkResult, str, type }: EnteredWord): void {
    const { com } = this;
    const [field, mark] = type === CODE ? (['输入框_联盟代号', '代号检查'] as const) : (['输入框_联盟名称', '名称检查'] as const);
    com.tm(field).text = str;
    com.tmc(mark).selectedPage = checkResult === 1 ? '正确' : '错误';
  }

  private changeLevel(by: number): void {
    const level = this.levelLimit + by;
    if (by < 0 && level < 1) return Game.showTip(FW.G_W('已到最低等级'));
    if (by > 0 && level > MAX_APPLY_LEVEL) return Game.showTip(FW.G_W('已到最高等级'));
    this.levelLimit = level;
    this.com.tm('文本_等级限制').text = FW.G_W('{0}级', Math.max(1, level));
  }

  private setRecruiting(isOpen: boolean): void {
    this.recruitType = isOpen;
    this.com.tmc('招募设置').selectedPage = isOpen ? '公开招募' : '需要申请';
  }
}

/** What a word must be like. */
export const rules: Readonly<Record<CmdLeagueCheckField, () => string>> = {
  [CODE]: () => FW.G_W('代号应为{0}个字符，字母或数字', Game.RefMgr.RefLeagueConfig.setting('codeLength')!),
  [NAME]: () => FW.G_W('名称应为{0}-{1}个字符，并且合法', ...Game.RefMgr.RefLeagueConfig.setting('nameCharacterRange')!),
};
