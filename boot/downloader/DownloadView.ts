/*
 * Puts a background, two possible lines of text and a progress display on the stage, all driven by
 * calls from outside. Both text setters go through one writer, which translates the words, fills
 * in the numbers and makes the caption at its first use. Bar, runner and percentage come together
 * at the first request, and progress reported before that is dropped.
 */
import { Caption, clock, loader, stage } from '../../src/engine';
import type { Bar, FrameClip } from '../../src/engine';
import { boot } from '../../src/framework/boot';
import type { NumberText } from '../../src/framework/boot';
import { addBackground, addBar, addNumber, addRunner, closeNativeView } from '../firstLoading/pieces';
import { published } from '../firstLoading/published';

const TEXT_LAYER = 10;
/** Above the bottom of the stage: the line, and the one that may stand over it. */
const LINES = [100, 120];

/** What the player sees while the shell fetches the app's resources. */
export class DownloadView {
  private readonly lines: Caption[] = [];
  private progress: { readonly bar: Bar; readonly runner: FrameClip; readonly label: NumberText } | undefined;

  async open(): Promise<void> {
    const background = published('loading/img_login_bg_1.jpg');
    await loader.load(background);
    addBackground(background);
    clock.frameOnce(2, this, closeNativeView);
  }

  /** Words are English here, as those of the servers are. */
  setTips(words: string, ...numbers: readonly string[]): void {
    this.write(0, words, numbers);
  }

  setTips2(words: string): void {
    this.write(1, words);
  }

  addProgressBar(): void {
    this.progress ??= { bar: addBar(), runner: addRunner(), label: addNumber() };
  }

  /** In bytes. */
  setProgress(done: number, total: number): void {
    if (!this.progress) return;
    // A total of 0 gives 0 instead of NaN, and more bytes than the total stay at 1. With 50 of 200
    // bytes the share is 0.25: the runner stands at a quarter of the stage's width and the label
    // gets 25.
    const share = total > 0 ? Math.min(done / total, 1) : 0;
    const { bar, runner, label } = this.progress;
    bar.value = share;
    runner.x = Math.floor(share * stage.width);
    label.setText(100 * share);
  }

  private write(line: number, words: string, numbers: readonly string[] = []): void {
    // The words are looked up with their placeholders still in them, so the untranslated text is
    // the key and a translation may put {0} and {1} in another order.
    const text = (boot._language_translate_server_?.[words] ?? words).replace(/\{(\d)\}/g, (_, index) => numbers[Number(index)]!);
    const caption = (this.lines[line] ??= this.addLine(LINES[line]!));
    caption.text = text;
  }

  private addLine(height: number): Caption {
    const caption = new Caption('', { size: 20, outline: '#000000', outlineWidth: 2, align: 'center' });
    caption.position.set(stage.width / 2, stage.height - height);
    stage.addLayer(caption, TEXT_LAYER);
    return caption;
  }
}
