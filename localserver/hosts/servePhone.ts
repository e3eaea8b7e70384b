/*
 * Serves the page of a phone, its worker script and the package files through a Vite middleware.
 * The page hands its canvas to the worker in the first message and sends touches after it. Package
 * scripts come wrapped as functions that register in `hostModules`, while `/files/` gives raw
 * bytes.
 */
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { Connect } from 'vite';

/** Hosts run no code made of text. */
const POLICY = "script-src 'self' 'unsafe-inline'";

/**
 * A move is sent only while the pointer is down, so hovering doesn't reach the game; an end is
 * always sent.
 */
const PAGE = `<!doctype html>
<link rel="icon" href="data:,">
<style>html, body { margin: 0; } canvas { display: block; width: 100vw; height: 100vh; }</style>
<canvas></canvas>
<script>
  const canvas = document.querySelector('canvas');
  const phone = new Worker('/phone.js');
  const screen = canvas.transferControlToOffscreen();
  phone.postMessage({ host: location.search.slice(1), screen, width: innerWidth, height: innerHeight }, [screen]);
  let isDown = false;
  const tell = (touch) => ({ pageX: x, pageY: y }) => {
    isDown = touch === 'Start' || (isDown && touch === 'Move');
    if (isDown || touch === 'End') phone.postMessage({ touch, x, y });
  };
  canvas.onpointerdown = tell('Start');
  canvas.onpointermove = tell('Move');
  canvas.onpointerup = tell('End');
  const type = (typed) => phone.postMessage({ typed });
</script>`;

/** Serves phones, `phone.html?weiXin` and others, whose hosts run the packages in a folder: each of its files is a module, as hosts have it. */
export const servePhone =
  (folder: string, script: string): Connect.NextHandleFunction =>
  (request, response, next) => {
    // The policy has to go with the worker's script too, as a worker follows the header of its own
    // response. Lacking 'unsafe-eval', it blocks `eval` and `new Function`.
    const send = (type: string, text: string): void =>
      void response.setHeader('Content-Type', type).setHeader('Content-Security-Policy', POLICY).end(text);
    const { pathname } = new URL(request.url!, 'http://localhost');
    // For `/package/weiXin/sub/game.js` the file is `weiXin/sub/game.js`, and it registers as
    // `sub/game.js`: the host's folder is cut off, because `run` looks modules up without it.
    const [, file] = /^\/package\/(.+)$/.exec(pathname) ?? [];
    if (pathname === '/phone.html') send('text/html', PAGE);
    else if (pathname === '/phone.js') void readFile(script, 'utf8').then((text) => send('text/javascript', text), next);
    else if (file)
      void readFile(path.join(folder, file), 'utf8').then(
        (text) =>
          send(
            'text/javascript',
            `hostModules["${file.slice(file.indexOf('/') + 1)}"] = function (require, module, exports) {\n${text}\n};`,
          ),
        next,
      );
    else if (pathname.startsWith('/files/'))
      void readFile(path.join(folder, pathname.slice('/files/'.length))).then(
        (bytes) => response.end(bytes),
        () => response.writeHead(404).end(),
      );
    else next();
  };
