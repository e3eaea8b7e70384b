/*
 * Registers the hero controller first, and only then sets the global flag.
 */
import { Game } from '../script/Game';
import { CtrlHero } from './CtrlHero';

Game.CtrlMgr.initCtrl(CtrlHero);
Object.assign(globalThis, { moduleHeroMain_LibReadyFlag: 1 });
