/*
 * Compares frames in which 1,000 pictures circle, as objects of the kit and as PixiJS containers
 * with a sprite each. Both sides get their movement from circling and their timing from frameOf.
 * They differ in the objects and in the clock, which only the kit's side moves on.
 */
import { Container, Sprite } from 'pixi.js';
import { addAllPackages } from '../../../boot/packages';
import { clock } from '../../../src/engine';
import { Component, Picture, look } from '../../../src/uikit';
import { circling } from '../circling';
import { frameOf } from '../measure';
import type { Measure } from '../measure';

const COUNT = 1000;
const PICTURE = 'icons/gold';

export const measure: Measure = {
  name: 'A frame with 1,000 moving pictures of the kit',
  aim: 1.5,

  async ours() {
    await addAllPackages();
    const component = new Component();
    const pictures = Array.from({ length: COUNT }, () => {
      const picture = new Picture();
      picture.picture = PICTURE;
      return component.addChild(picture);
    });
    const move = circling(pictures);
    return frameOf(component.displayObject!, () => {
      // Comes before the clock, so whatever the kit puts off until then belongs to this frame.
      move();
      clock.advance(16);
    });
  },

  raw() {
    const root = new Container();
    const texture = look.picture(PICTURE);
    // Sprites must not have children, so whatever can hold some is a container
    const containers = Array.from({ length: COUNT }, () => {
      const container = root.addChild(new Container());
      container.addChild(new Sprite(texture));
      return container;
    });
    return frameOf(root, circling(containers));
  },
};
