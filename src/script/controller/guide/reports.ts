import { BaseImpl } from '../../../framework/base/BaseImpl';
import { only } from '../../../framework/base/only';

/** What is wrong with the tutorial's tables would be met in every frame, and is told once. */
export class GuideReports extends BaseImpl {
  static override readonly __cname: string = 'GuideReports';

  static get instance(): GuideReports {
    return only(GuideReports);
  }

  private readonly told = new Set<string>();

  once(text: string, ...extras: unknown[]): void {
    if (this.told.has(text)) return;
    this.told.add(text);
    this.error(text, ...extras);
  }
}

export const reportOnce = (text: string, ...extras: unknown[]): void => GuideReports.instance.once(text, ...extras);
