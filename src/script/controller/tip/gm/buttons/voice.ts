/*
 * Buttons that start and stop the voice recorder, each after a tip that says so, and play the last
 * voice.
 */
import { Game } from '../../../../Game';
import { GameVoiceChatUtil } from '../../../../utils/GameVoiceChatUtil';
import { playLastVoice } from '../voice';
import type { GmButton } from './button';

export const voice: readonly GmButton[] = [
  {
    name: '开始录音',
    run: () => {
      Game.showTip('录音开始');
      GameVoiceChatUtil.recorderStart();
    },
  },
  {
    name: '结束录音',
    run: () => {
      Game.showTip('结束录音');
      GameVoiceChatUtil.recorderStop();
    },
  },
  { name: '播放声音', run: playLastVoice },
];
