import './globals';
import './environment';
import { typing } from '../input/typing';
import { host } from '../net/host';
import { HostKeyboard } from './HostKeyboard';
import { miniGameHost } from './host';

// Makes the engine run where there is no page, but the API of a host of mini games or quick games
Object.assign(host, miniGameHost);
typing.keyboard = new HostKeyboard();
