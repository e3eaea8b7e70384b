import { EngineUtil } from '../../../../../framework/EngineUtil';
import { FW } from '../../../../../framework/FW';
import { AppGamePanel } from '../../../../base/AppGamePanel';
import { TestState } from '../TestState';
import { timingReport } from './timing';

/** What systems have taken since they were begun to be timed. */
export class PanelTest2 extends AppGamePanel {
  static override readonly __cname: string = 'PanelTest2';

  getComUrl() {
    return 'ui://test/性能报告' as const;
  }

  init(): void {
    const { com } = this;
    const elapsed = performance.now() - TestState.instance.timedSince;
    // Systems are counted in thousandths there
    const { summary, lines } = timingReport(FW._tmSystemTime?.dict ?? {}, EngineUtil.onMiniGame ? elapsed * 1000 : elapsed);
    com.tm('t1').text = summary;
    com.tm('组件_内容', 't2').text = lines;
  }
}
