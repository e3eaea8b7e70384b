const Z = 1000;
/** Milliseconds for which a line can be read. */
const READ = 4000;

const PANEL =
  'background:#fffaf0;color:#3b2a1a;border-radius:14px;padding:16px;max-width:320px;box-shadow:0 8px 30px #0008;font:16px/1.4 sans-serif';
const BUTTON = 'font:inherit;margin:10px 8px 0 0;padding:8px 14px;border:0;border-radius:9px;background:#2f6f8f;color:#fff';

function add<Tag extends keyof HTMLElementTagNameMap>(
  parent: Node,
  tag: Tag,
  style: string,
  text = '',
): HTMLElementTagNameMap[Tag] {
  const element = Object.assign(document.createElement(tag), { textContent: text });
  element.style.cssText = style;
  // The game listens to the whole page
  for (const event of ['pointerdown', 'mousedown', 'touchstart', 'keydown', 'wheel'])
    element.addEventListener(event, (happened) => happened.stopPropagation());
  parent.appendChild(element);
  return element;
}

/** Lays a question over the game. Answers the text of the button that was pressed, or what was typed before "OK". */
export function ask(question: string, buttons: readonly string[], typed?: string): Promise<string> {
  const veil = add(
    document.body,
    'div',
    `position:fixed;inset:0;z-index:${Z};display:flex;align-items:center;justify-content:center;background:#0007`,
  );
  veil.className = 'host-question';
  const panel = add(veil, 'form', PANEL);
  add(panel, 'div', 'white-space:pre-wrap', question);
  return new Promise((resolve) => {
    const end = (answer: string): void => {
      veil.remove();
      resolve(answer);
    };
    if (typed !== undefined) {
      const input = add(panel, 'input', 'font:inherit;width:100%;box-sizing:border-box;margin-top:10px;padding:6px');
      input.value = typed;
      add(panel, 'button', BUTTON, 'OK');
      panel.addEventListener('submit', (event) => {
        event.preventDefault();
        if (input.value) end(input.value);
      });
    }
    for (const text of buttons) Object.assign(add(panel, 'button', BUTTON, text), { type: 'button', onclick: () => end(text) });
  });
}

let lines: HTMLElement | undefined;

/** Writes for a moment what a person would see on the host. */
export function tell(words: string): void {
  if (!document.body) return;
  lines ??= add(
    document.body,
    'div',
    `position:fixed;left:8px;bottom:8px;right:8px;z-index:${Z};pointer-events:none;font:12px/1.4 sans-serif;color:#fff;text-shadow:0 1px 2px #000`,
  );
  const line = add(lines, 'div', 'overflow:hidden;text-overflow:ellipsis;white-space:nowrap', words);
  setTimeout(() => line.remove(), READ);
}

/** A button of the host over a place of the page. */
export function layButton(
  { left, top, width, height }: { left: number; top: number; width: number; height: number },
  tap: () => void,
): { show(): void; hide(): void; destroy(): void } {
  const button = add(
    document.body,
    'div',
    `position:fixed;left:${left}px;top:${top}px;width:${width}px;height:${height}px;z-index:${Z - 1}`,
  );
  button.addEventListener('click', tap);
  return {
    show: () => void (button.style.display = ''),
    hide: () => void (button.style.display = 'none'),
    destroy: () => button.remove(),
  };
}
