import type { CmdMail, CmdMailView } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { plainText } from '../../uikit';

/** The words of a mail for its row, which shows the first of them. */
export const excerptOf = ({ content }: CmdMailView): string =>
  Game.ModelMgr.ModelMultiLanguage.getLanguageContent(content)
    .replace(/(?:<(?:br|ps)>|\s)+/g, ' ')
    .trim();

/**
 * A mail to a whole league, with its sender, as a text with markup. What players write shows as they wrote it, but for the
 * marks that stand for new lines and for room.
 */
export function letterOf({ cmdBasePlayer, content, leagueName }: CmdMail): string {
  const { ModelMultiLanguage } = Game.ModelMgr;
  const words = ModelMultiLanguage.getLanguageMarkup(content, !!cmdBasePlayer);
  const safe = cmdBasePlayer ? words.replace(/&lt;(br|ps)&gt;/g, '<$1>') : words;
  const sender = ModelMultiLanguage.getLanguageContentPlayerName(cmdBasePlayer ?? undefined);
  const signed = leagueName ? `${safe}\n\n${plainText(`[${leagueName}] ${sender}`)}` : safe;
  return signed
    .replaceAll('<ps>', '&nbsp;&nbsp;')
    .replace(/^\n/, '&nbsp;<br>')
    .replace(/\n\n|<br>\n/g, '<br>&nbsp;<br>')
    .replaceAll('\n', '<br>');
}
