import { expect, it } from 'vitest';
import { fittedSize, placeStage } from './placing';
import type { Placing } from './placing';

it.each([
  [1080, 2340, 640, 1386],
  [375, 812, 640, 1385],
  [1536, 2048, 852, 1136],
  [640, 1136, 640, 1136],
])('a screen of %i x %i gets a stage of %i x %i', (screenWidth, screenHeight, width, height) => {
  expect(fittedSize({ width: screenWidth, height: screenHeight })).toEqual({ width, height });
});

const middle = { upright: false, align: 'center', valign: 'middle' } as const;

// Where the upper left and the lower right corner of a stage of 640 x 1280 lie on the page
it.each<[what: string, placing: Placing, page: [number, number], from: [number, number], to: [number, number]]>([
  ['shows all of it in a wide window', { ...middle, scaleMode: 'showAll' }, [1000, 640], [340, 0], [660, 640]],
  [
    'fills a page whose proportions it has but for a part of a pixel',
    { ...middle, scaleMode: 'showAll' },
    [375, 750.6],
    [0, 0],
    [375, 751],
  ],
  ['puts it where it is told', { ...middle, scaleMode: 'showAll', align: 'right' }, [1000, 640], [680, 0], [1000, 640]],
  ['stretches it over a phone', { ...middle, scaleMode: 'stretch' }, [320, 700], [0, 0], [320, 700]],
  ['keeps it upright in a phone on its side', { ...middle, scaleMode: 'stretch', upright: true }, [700, 320], [700, 0], [0, 320]],
])('%s', (_, placing, [width, height], from, to) => {
  const matrix = placeStage({ width, height }, { width: 640, height: 1280 }, placing);
  const corner = (x: number, y: number): number[] => {
    const place = matrix.apply({ x, y });
    return [Math.round(place.x), Math.round(place.y)];
  };
  expect([corner(0, 0), corner(640, 1280)]).toEqual([from, to]);
});
