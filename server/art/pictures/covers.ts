/*
 * Composes full-sheet drawings, each a function that takes the shared brush and returns one string
 * of layers. Layers are joined from back to front, so a later term paints over an earlier one, and
 * moving a term changes what is hidden. Random places and sizes come from the brush in the order
 * the calls run, so a call added early also changes the random parts after it. Small drawings are
 * made around their own origin and then placed, scaled and turned.
 */
import * as animals from '../animals.ts';
import { around, at, box, circle, height, oval, path, stroke, width } from '../brush.ts';
import * as land from '../land.ts';
import type { Draw } from '../render.ts';
import * as room from '../room.ts';
import { hills, put, scene } from '../scenes.ts';
import * as table from '../table.ts';

const { lights } = land;

/** Covers of the templates, and the faces of those who write the journals. A cover's middle stays when it is cut upright. */
export const covers = {
  // Covers of the templates
  babyBook: (b) =>
    box(0, 0, width, height, b.fade(['#BFD9E6', '#E6EEF0'])) +
    land.clouds(b, 5, '#FFFFFF', [100, 1000]) +
    at(800, 740, path('M-230 0A230 230 0 1 1 90 212A180 180 0 1 0 -230 0Z', '#F6D88A'), { size: 1.6 }) +
    at(830, 940, room.teddy('#C79A6B'), { size: 1.05 }) +
    b.times(14, () =>
      at(
        b.between(80, 1520),
        b.between(80, 1100),
        path('M0 -26L8 -8L28 -6L13 7L17 26L0 15L-17 26L-13 7L-28 -6L-8 -8Z', '#FFFFFF'),
      ),
    ),
  // Each photo holds a whole scene, shrunk and kept inside a box by b.within. The scene's corner
  // is put on the box's corner, (-340, -240) in the first, so box and offset must change together.
  // The scale matters too: at 0.43 the scene has to be at least 1582 wide to fill the 680 of the
  // box. The tape comes last because it crosses the first photo's upper edge, near y 320.
  travelDiary: (b) =>
    table.cloths.wood(b, '#A87B4F') +
    table.flat(
      620,
      600,
      760,
      560,
      table.photo(
        760,
        560,
        b.within(
          box(-340, -240, 680, 420, '#000'),
          at(
            -340,
            -240,
            scene(b, lights.day, [1200, 260], hills(b, lights.day, 3, [600, 900], { sharp: true, rise: 240 })),
            { size: 0.43 },
          ),
        ),
      ),
      -9,
    ) +
    table.flat(
      1130,
      430,
      460,
      420,
      table.photo(
        460,
        420,
        b.within(
          box(-200, -180, 400, 290, '#000'),
          at(-200, -180, scene(b, lights.dusk, [800, 560], land.water(b, lights.dusk, 740, 800)), { size: 0.26 }),
        ),
      ),
      8,
    ) +
    table.flat(
      1180,
      880,
      560,
      250,
      box(-280, -125, 560, 250, '#F2D9A0', 14) +
        stroke('M130 -120V120', '#B98860', 6, { 'stroke-dasharray': '14 12' }) +
        box(-240, -80, 300, 26, '#C8573F', 6) +
        box(-240, -20, 220, 18, '#8A6A4A', 6) +
        box(-240, 24, 260, 18, '#8A6A4A', 6) +
        circle(205, 0, 44, '#C8573F'),
      -6,
    ) +
    put(560, 300, table.tape(), 1.4, -12),
  // The hat is part of the book's own drawing, so it tilts by -5 with the cover. The spoon's
  // hollow is only a smaller, darker oval set off-centre on the larger one.
  familyRecipes: (b) =>
    table.cloths.gingham(b, '#2F6F82') +
    table.flat(
      620,
      600,
      760,
      980,
      table.book(760, 980, '#C8573F') +
        at(
          40,
          170,
          path('M-110 60V-20Q-150 -60 -104 -104Q-60 -150 0 -120Q60 -150 104 -104Q150 -60 110 -20V60Z', '#F3E6C8') +
            box(-110, 70, 220, 34, '#F3E6C8', 6),
        ),
      -5,
    ) +
    put(
      1250,
      580,
      box(-18, -20, 36, 460, '#B98860', 18) + oval(0, -130, 92, 140, '#B98860') + oval(-10, -140, 62, 104, '#A2744A'),
      1.1,
      12,
    ) +
    table.lying(b, 1320, 200, 60, table.egg()) +
    table.lying(b, 1450, 260, 60, table.egg('#F4E4CF')),
  // The wreath repeats flower, leaf, flower, and each piece turns with its place on the ring:
  // index 13 is halfway round, so it gets 180 + 60 degrees. The two rings are centred at 722 and
  // 878 with radius 130, so they overlap, and the right one lies on top at both crossings.
  weddingBook: (b) =>
    box(0, 0, width, height, b.fade(['#F4ECE4', '#E9DCD2'])) +
    around(26, 440)
      .map(([x, y], index) =>
        at(
          800 + x,
          600 + y,
          index % 3 === 1
            ? table.leaf('#7E9A70', 170)
            : room.flower(
                b,
                ['#FFFFFF', '#F3C6CC', '#E0A3A8'][index % 3]!,
                b.between(72, 100),
                index % 2 ? 'rose' : 'daisy',
              ),
          { turn: (index * 360) / 26 + 60 },
        ),
      )
      .join('') +
    [-1, 1]
      .map((side) =>
        circle(800 + side * 78, 600, 130, 'none', { stroke: side > 0 ? '#E3BE62' : '#CFA23E', 'stroke-width': 26 }),
      )
      .join(''),
  // Stem and flower share the same height rule, and the flower sits 20 above the stem's end: for
  // index 2 the stem reaches -650 and the flower -670. Change both together. As const keeps each
  // kind a literal instead of a plain string.
  gardenYear: (b) =>
    box(0, 0, width, height, b.fade(['#DDEBD0', '#F3F3DC'])) +
    box(0, 1000, width, 200, '#6B4A30') +
    (
      [
        ['tulip', '#E2725B'],
        ['daisy', '#FFFFFF'],
        ['poppy', '#D9402F'],
        ['rose', '#E9A0B4'],
        ['tulip', '#F2C14E'],
        ['daisy', '#F6D25C'],
        ['poppy', '#E9943A'],
      ] as const
    )
      .map(([kind, color], index) =>
        at(140 + index * 220, 1010, [
          stroke(`M0 0V${-430 - (index % 3) * 110}`, '#53774A', 14),
          at(0, -90, table.leaf('#5E8A52', 200, 0.26), { turn: 50 }),
          at(0, -170, table.leaf('#6F9C5E', 190, 0.26), { turn: -50 }),
          at(0, -450 - (index % 3) * 110, room.flower(b, color, 110, kind)),
        ]),
      )
      .join(''),
  // The spread makes a new light with another sky and leaves the shared lights.dawn as it was.
  // Each of the 24 rays is the same wedge, turned 15 degrees further, which closes the circle. The
  // hills come last and use lights.gold, so they cover the foot of the disc, which reaches down to
  // y 950.
  gratitude: (b) =>
    scene(
      b,
      { ...lights.dawn, sky: ['#F6B58A', '#FAD6A8', '#FDF0D2'] },
      undefined,
      circle(800, 700, 900, b.glow('#FFF6DA', 0.9)),
      circle(800, 700, 250, '#FFFDF2'),
      Array.from({ length: 24 }, (_, index) =>
        at(800, 700, path('M-9 -330L0 -470L9 -330Z', '#FFFDF2'), { turn: index * 15 }),
      ).join(''),
      hills(b, lights.gold, 3, [820, 1040]),
    ),
  petLife: (b) =>
    box(0, 0, width, height, b.fade(['#A9CFC8', '#7FB3AC'])) +
    circle(800, 660, 520, '#C9E2DC') +
    at(800, 780, animals.dog('#5A4A44', '#3A2E2A'), { size: 1.45 }),
  // The confetti is laid last so that it falls over the cake and the bunting as well as the wall.
  birthdayBook: (b) =>
    room.wall(b, '#D6E6EE', '#B98CA0', 950) +
    room.bunting(60, ['#E2725B', '#F2C14E', '#5FA8A0', '#8A6FC0'], 140) +
    at(800, 1090, room.cake(b, ['#F2C76B', '#E9A0B4'], 5), { size: 1.7 }) +
    b.times(60, () =>
      box(b.between(0, width), b.between(0, 1180), 18, 11, b.pick(['#F2C14E', '#E2725B', '#FFFFFF', '#8A6FC0']), 2),
    ),
  newHome: (b) => {
    // Made before the scene, so the ridges take their random draws ahead of the clouds, although
    // they are painted over them.
    const range = land.ridges(b, lights.day, 3, [660, 900]);
    return scene(
      b,
      lights.day,
      [360, 260],
      land.clouds(b, 3),
      range.drawn,
      at(820, 1060, land.house('#FBF3E6', '#2F6F82'), { size: 4 }),
      [180, 1400].map((x) => at(x, 1040, land.roundTree(b, '#5E9140'), { size: 2.3 })).join(''),
      land.grass(b, '#3E7A4E', height, 150, 80),
    );
  },
  // Dashes of 2 with gaps of 34 turn the climbing line into a dotted trail. It ends at (940, 430),
  // and the flagpole's foot lands at 420 + 10 × 1.2 = 432, so trail and flag have to move
  // together.
  twelveWeeks: (b) =>
    scene(
      b,
      lights.dawn,
      undefined,
      ...(() => {
        const range = land.ridges(b, lights.dawn, 4, [420, 1000], { sharp: true, rise: 300 });
        return [range.drawn];
      })(),
      stroke('M240 1180C420 1060 760 1110 840 980S520 860 660 760S1000 720 930 600S860 500 940 430', '#FFF6E4', 13, {
        'stroke-dasharray': '2 34',
      }),
      at(944, 420, [box(-6, -170, 12, 180, '#3A3340', 4), path('M6 -170L150 -126L6 -82Z', '#D9402F')], { size: 1.2 }),
    ),
  // The portraits are shifted by -110 inside frames that are taller than wide; the landscape
  // between them goes into its square frame unshifted.
  grandparents: (b) =>
    room.wall(b, '#D9C3A5', '#8A5A3C', 940) +
    room.striped('#C7AC88', 930) +
    at(
      530,
      400,
      room.frame(
        b,
        330,
        400,
        '#6B4226',
        at(-110, 0, animals.portrait('#E6D3B4', '#E0B99A', '#CFC9C0', '#6E7F8C', 'bun')),
      ),
    ) +
    at(
      950,
      340,
      room.frame(b, 300, 300, '#B98B4A', scene(b, lights.gold, [800, 520], hills(b, lights.gold, 3, [640, 900]))),
    ) +
    at(
      1350,
      410,
      room.frame(
        b,
        330,
        400,
        '#6B4226',
        at(-110, 0, animals.portrait('#D9C9A8', '#D9A883', '#E4E0D8', '#7A4A42', 'short', true)),
      ),
    ) +
    at(580, 1110, room.chair('#7A4A6A'), { size: 1.3 }) +
    at(1180, 1090, room.chair('#3F6A66'), { size: 1.3 }),
  // The chalk smears may start as low as y 900, where the ledge, painted later, covers them. The
  // pencils fan out at -12, -4, 4 and 12 degrees. Their lower ends lie about 20 below the pot's
  // rim, so the pot's shape has to follow them in the list to hide those ends.
  schoolYear: (b) =>
    box(0, 0, width, height, '#2F5A4C') +
    b.times(50, () =>
      stroke(`M${b.between(0, 1500).toFixed(0)} ${b.between(0, 900).toFixed(0)}q60 -10 130 4`, '#FFFFFF', 12, {
        opacity: 0.03,
      }),
    ) +
    at(
      190,
      20,
      stroke(
        'M180 260L260 120L340 260M210 210H310M430 120V260M430 120Q520 130 500 180Q480 200 430 188Q530 190 520 230Q500 266 430 260M700 140Q620 110 610 190Q620 280 704 240',
        '#F6F1E2',
        13,
      ),
    ) +
    circle(1110, 230, 80, 'none', { stroke: '#F2C76B', 'stroke-width': 12 }) +
    Array.from({ length: 10 }, (_, ray) =>
      at(1110, 230, stroke('M0 -104V-134', '#F2C76B', 12), { turn: ray * 36 }),
    ).join('') +
    box(0, 900, width, 300, b.fade(['#C79A6B', '#9C7048'])) +
    at(510, 1050, room.books(['#C8573F', '#E9C46A', '#3E5C76', '#5E8A6A', '#8A6FC0']), { size: 1.6 }) +
    at(
      940,
      1050,
      [
        path('M-70 -150H70L56 0H-56Z', '#2F7D8C'),
        ...['#E2725B', '#F2C14E', '#5E9140', '#8A6FC0'].map((color, index) =>
          at(
            -48 + index * 32,
            -140,
            [box(-12, -170, 24, 180, color, 3), path('M-12 -170L0 -206L12 -170Z', '#F1D9B0')],
            { turn: -12 + index * 8 },
          ),
        ),
        path('M-70 -150H70L56 0H-56Z', '#2F7D8C'),
      ],
      { size: 1.5 },
    ) +
    at(1180, 1070, table.tomato(90, '#C8362F'), { size: 1 }),

  // The people who write them
  willa: () => animals.portrait('#A9CFDB', '#E8BFA0', '#9A4A2E', '#2F6F82', 'long'),
  // A face has no random parts of its own here, so it takes no brush; a function with fewer
  // parameters still satisfies Draw.
  otis: () => animals.portrait('#F2C98A', '#8A5A3C', '#2A2220', '#C8573F', 'short', true),
  juniper: () => animals.portrait('#C9DDB0', '#D9A883', '#3A2E2A', '#5E8A52', 'bun'),
  bram: () => animals.portrait('#E9C9BC', '#EBC7A8', '#B98B4A', '#3E5C76', 'short', true),
  noor: () => animals.portrait('#B7B4DC', '#B97F56', '#1F1B26', '#E2B04A', 'curls'),
  pip: () => animals.portrait('#F3D3D8', '#F0CFB4', '#C9C3BC', '#7A4A6A', 'bob'),
  // The slanted middle piece is translucent, but the solid right piece covers it from x 60 on.
  // What shows is a wedge, 80 wide at the top and running out at the foot, which reads as a fold.
  studio: (b) =>
    box(0, 0, width, height, b.fade(['#8B6ED6', '#23A3DD'], [1, 1])) +
    at(
      800,
      600,
      path('M-180 -260H-20V320L-100 224L-180 320Z', '#FFFFFF') +
        path('M-20 -260H100L180 320H60Z', '#FFFFFF', { opacity: 0.7 }) +
        path('M60 -260H180V320H60Z', '#FFFFFF'),
    ),
} satisfies Record<string, Draw>;
