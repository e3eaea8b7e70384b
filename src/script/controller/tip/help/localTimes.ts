import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';

/** From Monday. */
const DAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'];
const TIMES = /<week>(\d+)<\/week>(?:<time>([\d:]+)<\/time>)?|<time>([\d:]+)<\/time>/g;

/**
 * Shows the times of a help on the player's clock. They are written as the server has them: `<week>7</week>`, from 1 for Monday,
 * and `<time>20:00</time>`, alone or one behind the other.
 */
export const localTimes = (text: string): string =>
  text.replace(TIMES, (_, day: string | undefined, timeOfDay: string | undefined, alone: string | undefined) => {
    const [hour = 0, minute = 0] = (timeOfDay ?? alone ?? '').split(':').map(Number);
    const { week, hourStr, minStr } = Game.ModelMgr.ModelTime.getLocalTime(Number(day ?? 0), hour, minute);
    const name = day === undefined ? '' : `${FW.G_W(DAYS[week - 1] ?? '')}&nbsp;`;
    return name + (day !== undefined && timeOfDay === undefined ? '' : `${hourStr}:${minStr}`);
  });
