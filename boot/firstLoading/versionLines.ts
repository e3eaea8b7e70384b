import { Caption, fontsReady, Sprite, stage } from '../../src/engine';
import { boot } from '../../src/framework/boot';

const LAYER = 99_999_999;
/** Above the bottom of the stage. */
const HEIGHT = 120;

/** Which build this is, in up to five lines, for editions that show it. */
export function showVersionLines(): void {
  const { _showVersion_0_, _showVersion_1_, _showVersion_2_, _showVersion_3_, _showVersion_4_ } = boot;
  const lines: [y: number, text?: string][] = [
    [-22, _showVersion_0_],
    [0, _showVersion_1_],
    [22, _showVersion_2_],
  ];
  if (boot._showVersion_ === 1) lines.push([50, _showVersion_3_], [73, _showVersion_4_]);

  const holder = new Sprite();
  holder.position.set(stage.width / 2, stage.height - HEIGHT);
  stage.addLayer(holder, LAYER);
  boot.setShowVersionVisible = (visible) => void (holder.visible = visible);
  // Texts that never change would keep the font they were first drawn in
  void fontsReady().then(() => {
    for (const [y, text] of lines)
      if (text) holder.addChild(new Caption(text, { size: 16, outline: '#3868CB', align: 'center' })).y = y;
  });
}
