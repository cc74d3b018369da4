/*
 * Draws landscapes, skies and a few interiors as strings of SVG markup, one function per picture.
 * In the landscapes scene receives a light, an optional point in the sky and then the layers from
 * back to front, so moving an argument changes what hides what. Where something must stand on a
 * mountain, land.ridges is called first and its result serves both the drawing and the placing.
 * Colours that belong to the time of day come from the shared lights, which are copied with a
 * spread when one value has to differ.
 */
import { at, box, circle, height, oval, path, stroke, width } from '../brush.ts';
import * as land from '../land.ts';
import type { Draw } from '../render.ts';
import * as room from '../room.ts';
import { cutlery, hills, onPlate, put, scene, tree } from '../scenes.ts';
import * as table from '../table.ts';
import * as thing from '../things.ts';
import * as town from '../town.ts';

const { lights } = land;

/** On the road, in the mountains and under the sky. */
export const outdoors = {
  // Night train to the sea
  platform: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 70, 420),
      town.street(b, 960, ['#7A4A4A', '#4A6074', '#8A6A42', '#5A5078', '#3F6A66'], true),
      box(0, 960, width, 240, b.fade(['#2E3252', '#141829'])),
      at(860, 1110, town.tram('#C8442F'), { size: 1.05 }),
      at(170, 1010, town.lantern(b, true), { size: 1.2 }),
    ),
  // The last number given to land.water repeats the moon's x, 1120, so the two should move
  // together. The spread swaps the sun colour for this water alone and leaves lights.night as it
  // is for the other night pictures. The train follows the viaduct so that it is painted over it.
  bridge: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 200, 600),
      land.moon(b, [1120, 270], 92, ''),
      hills(b, lights.night, 3, [560, 700]),
      land.water(b, { ...lights.night, sun: '#F4EFD8' }, 820, 1120),
      town.viaduct('#0F1733', 660, 300),
      at(250, 650, town.train('#3E5C8A'), { size: 1.05 }),
    ),
  // Depth comes from size and height together: the near boat is at y 900 with size 1.5, the far
  // one at 760 with 0.75. The sun's x, 820, is given again to land.water.
  firstBlue: (b) =>
    scene(
      b,
      lights.dawn,
      [820, 500],
      land.clouds(b, 3, '#FFF3E4', [120, 330]),
      hills(b, lights.dawn, 2, [560, 620]),
      land.water(b, lights.dawn, 660, 820),
      at(480, 900, land.sailboat('#FFF8EC', '#3F4A63'), { size: 1.5 }),
      at(1180, 760, land.sailboat('#F6D9C0', '#3F4A63'), { size: 0.75 }),
      land.birds(b, 5, '#3F4A63', [1120, 330]),
    ),
  // The view is a complete scene of its own, handed to the pane as content. The pane covers x 480
  // to 1120, and the curtains end at 460 and begin at 1140, 20 away on either side, so a wider
  // window means moving both.
  attic: (b) =>
    room.wall(b, '#F0DCC8', '#B98860', 900) +
    room.pane(
      b,
      480,
      130,
      640,
      560,
      scene(
        b,
        lights.day,
        undefined,
        land.clouds(b, 2),
        land.water(b, lights.day, 620),
        at(620, 780, land.sailboat('#FFFFFF', '#C8442F'), { size: 2 }),
      ),
    ) +
    room.curtain(340, 80, 120, 700, '#E2856E') +
    room.curtain(1140, 80, 120, 700, '#E2856E') +
    at(170, 1050, room.plant(b, '#3F7D58', '#C96F4A'), { size: 1.25 }) +
    at(1370, 1130, room.chair('#4F7F8C'), { size: 1.25 }) +
    at(720, 742, room.mug('#FFFFFF'), { size: 0.95 }),
  // Positions inside onPlate count from the middle of the plate, which is why some are negative.
  // The cutlery at 210 and 1390 is 590 to either side of the plate's x of 800.
  fish: (b) =>
    table.cloths.linen(b, '#8FBCC6') +
    onPlate(
      b,
      800,
      610,
      440,
      '#F7F3EA',
      put(-10, -40, table.fish(), 1.45) +
        put(180, 190, table.lemon(96)) +
        put(-190, 190, table.sprig('#5C8A4A'), 1.4, 66),
    ) +
    cutlery(210, 1390),

  // Hut to hut
  upwards: (b) =>
    scene(
      b,
      lights.day,
      [360, 240],
      land.clouds(b, 3),
      ...(() => {
        // The small function run on the spot gives the range a name, so that the drawn mountains
        // and the line the pines follow come from the same call.
        const range = land.ridges(b, lights.day, 5, [430, 980], { sharp: true, rise: 300 });
        // The array is spread into scene as two layers, mountains first, so the pines stand in
        // front.
        return [range.drawn, land.pines(b, range.front, 46, lights.day.near, [0, width], 1.25)];
      })(),
    ),
  // The marks on the bag are measured from its centre and tilt with it by -4. A peak is built
  // around its point: [-330, -220] gives a line from (-390, -160) up to (-330, -260) and down to
  // (-270, -160). The dashed line ends at (430, -280), inside the little house placed at (430,
  // -300), so move both together.
  breadBag: (b) =>
    table.cloths.wood(b, '#9C7048') +
    table.flat(
      740,
      600,
      1060,
      800,
      box(-530, -400, 1060, 800, '#D9B98A', 10) +
        stroke('M-440 260C-300 60 -260 180 -120 20S40 -200 200 -60S330 -260 430 -280', '#C8442F', 12, {
          'stroke-dasharray': '4 30',
        }) +
        [
          [-330, -220],
          [-180, -280],
          [60, -300],
          [250, 160],
          [380, 90],
        ]
          .map(([x, y]) => stroke(`M${x! - 60} ${y! + 60}L${x} ${y! - 40}L${x! + 60} ${y! + 60}`, '#5A4632', 9))
          .join('') +
        at(430, -300, stroke('M-34 30V-10L0 -44L34 -10V30Z', '#5A4632', 9)) +
        stroke('M-460 330Q-200 270 20 330T460 300', '#3E6E8A', 10),
      -4,
    ) +
    table.flat(1390, 420, 60, 330, put(0, 0, table.pencil(), 1.3, 80)) +
    table.lying(b, 1380, 930, 140, table.cup('#E2856E', '#B98556')),
  weather: (b) =>
    scene(
      b,
      lights.storm,
      undefined,
      land.clouds(b, 5, '#8C9AA3', [80, 360]),
      path('M1080 60L980 330L1060 330L960 620L1180 280L1090 280L1180 60Z', '#FFF3C4', { opacity: 0.95 }),
      ...(() => {
        // The ridges follow the lightning in the layer order and cover it wherever the two
        // overlap.
        const range = land.ridges(b, lights.storm, 4, [520, 960], { sharp: true, rise: 260 });
        // The house asks the front ridge for its height at x 620 and goes 30 lower, so a ridge at
        // y 800 puts it at 830, set into the slope. The two 620s must stay equal, or the house
        // takes its height from another spot.
        return [range.drawn, at(620, range.front.at(620) + 30, land.house('#8A5A3C', '#3A2E2A'), { size: 2 })];
      })(),
      town.rain(b),
    ),
  lake: (b) => {
    // Kept in a variable because the same mountains are used twice, upright and as their
    // reflection.
    const range = land.ridges(b, lights.day, 3, [380, 600], { sharp: true, rise: 300 });
    // Flips the mountains by editing the transform text that at writes. With the scale turned to
    // -1, a point at y lands at 1320 - y, so the shore at 660 stays put and 600 goes to 720; the
    // 1320 must remain twice the shore line. This depends on at writing exactly "scale(1 1)": with
    // other text, replace would change nothing and raise no error.
    const mirror = at(0, 1320, range.drawn, { size: 1, more: { opacity: 0.4 } }).replace('scale(1 1)', 'scale(1 -1)');
    // The water box is given twice, first as the shape that bounds the rest and then as the
    // visible fill. The bound matters because parts of the range below y 660 mirror to above the
    // shore: 800 would land at 520, over the real mountains.
    return scene(
      b,
      lights.day,
      undefined,
      land.clouds(b, 2),
      range.drawn,
      b.within(box(0, 660, width, 540, '#000'), box(0, 660, width, 540, b.fade(['#7FC4D3', '#1F6A86'])) + mirror),
      b.times(30, () =>
        box(b.between(0, width), b.between(680, 1180), b.between(60, 240), 4, '#FFFFFF', 2, { opacity: 0.4 }),
      ),
      path('M-40 1240Q200 980 520 1060Q640 1100 700 1240Z', '#2E5A48'),
      at(300, 1085, land.tent('#E2725B'), { size: 1 }),
    );
  },
  campfire: (b) => {
    const range = land.ridges(b, lights.night, 4, [620, 960], { sharp: true, rise: 220 });
    // The glow is placed after the pines and before the tent, so it warms the trees and the ground
    // but does not wash over the tent.
    return scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 300, 700),
      land.moon(b, [1190, 250], 76),
      range.drawn,
      land.pines(b, range.front, 30, '#0A1126', [0, width], 1.5),
      circle(760, 1040, 480, b.glow('#FFC873', 0.5)),
      at(760, 1100, land.tent('#D9643A'), { size: 1.6 }),
    );
  },

  // One tree, four times
  winterTree: (b) =>
    tree(b, lights.snow, '#F3F7FA', ['#FFFFFF'], 0, '', true) +
    b.times(150, () =>
      circle(b.between(0, width), b.between(0, height), b.between(2, 7), '#FFFFFF', { opacity: 0.85 }),
    ),
  // All four seasons call the same tree helper and differ in light, colours and what lies around.
  // The fallen petals repeat the first blossom colour and keep to y 960 and below.
  springTree: (b) =>
    tree(
      b,
      lights.dawn,
      '#8DB868',
      ['#F6C9D3', '#FBE3E6', '#EFA9BB', '#FFFFFF'],
      5,
      b.times(60, () => circle(b.between(300, 1300), b.between(960, 1170), b.between(5, 10), '#F6C9D3')),
    ),
  summerTree: (b) =>
    tree(
      b,
      lights.noon,
      '#5E9140',
      ['#4A7A34', '#5E9140', '#7FB055', '#94C268'],
      8,
      b.times(50, () =>
        at(b.between(0, width), b.between(1010, 1180), room.flower(b, b.pick(['#FFFFFF', '#F2C14E']), 16)),
      ),
    ),
  // The four leaf colours are listed twice, for the crown and for the fallen leaves, so a change
  // to one list belongs in the other.
  autumnTree: (b) =>
    tree(
      b,
      lights.gold,
      '#A5713A',
      ['#D9642A', '#E9943A', '#F2BE4E', '#B4402A'],
      6,
      b.times(130, () =>
        at(
          b.between(200, 1400),
          b.between(960, 1180),
          table.leaf(b.pick(['#D9642A', '#E9943A', '#F2BE4E', '#B4402A']), 30),
          { turn: b.between(0, 360) },
        ),
      ),
    ),

  // Night log
  rooftop: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 320, 820),
      path('M-40 260Q700 620 1660 60V300Q760 860 -40 520Z', '#8FA6E0', { opacity: 0.1 }),
      at(0, 500, town.street(b, 1000, ['#1A2344', '#141C38', '#202A50'], true), { size: 1 }),
      at(760, 640, thing.telescope('#C8573F'), { size: 1.2 }),
    ),
  // The rings are split so that the planet sits inside them. The first two arcs run left to right
  // over the top and are partly hidden by the disc; the last two return along the bottom and pass
  // in front of it. Drawing whole ellipses would put a ring entirely before or behind. The turn of
  // -16 applies to the group, so the halves still meet.
  saturn: (b) =>
    box(0, 0, width, height, '#0A0F24') +
    land.stars(b, 200, height) +
    circle(800, 600, 640, b.glow('#E9C48A', 0.22)) +
    at(
      800,
      600,
      [
        path('M-560 0A560 130 0 0 1 560 0', 'none', { stroke: '#B99B6B', 'stroke-width': 56 }),
        path('M-470 0A470 96 0 0 1 470 0', 'none', { stroke: '#E2C796', 'stroke-width': 40 }),
        circle(0, 0, 270, b.fade(['#F2D9A8', '#E0B676', '#C9965A', '#E9C48A', '#B8854E'])),
        path('M560 0A560 130 0 0 1 -560 0', 'none', { stroke: '#C9AB7A', 'stroke-width': 56 }),
        path('M470 0A470 96 0 0 1 -470 0', 'none', { stroke: '#F0D8AA', 'stroke-width': 40 }),
      ],
      { turn: -16 },
    ),
  trails: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      thing.trails(b, [820, 430]),
      ...(() => {
        // The range is kept low, between 940 and 1040, and leaves out the sharp and rise options
        // used for the mountains, so most of the picture is left to the trails.
        const range = land.ridges(b, lights.night, 2, [940, 1040]);
        return [range.drawn, land.pines(b, range.front, 24, '#070C1E', [0, width], 1.7)];
      })(),
    ),
  // The three darker circles must stay within the moon: the farthest reaching, at (860, 650) with
  // radius 56, extends about 134 from the centre, against a moon of 190. The water starts at y 760
  // and is drawn afterwards, so it covers the moon's lowest 30.
  moonrise: (b) =>
    scene(
      b,
      { ...lights.night, sky: ['#131A3E', '#4A3F70', '#C98A7E'] },
      undefined,
      land.stars(b, 90, 400),
      land.moon(b, [800, 600], 190, ''),
      circle(740, 560, 40, '#E0D6B8', { opacity: 0.6 }),
      circle(860, 650, 56, '#E0D6B8', { opacity: 0.5 }),
      circle(850, 520, 24, '#E0D6B8', { opacity: 0.5 }),
      land.water(b, { ...lights.night, sun: '#F4EFD8' }, 760, 800),
      at(1180, 850, land.rowboat('#1A1F3E'), { size: 1.2 }),
    ),

  // A week in the lighthouse
  steps: (b) =>
    scene(
      b,
      lights.day,
      [330, 260],
      land.clouds(b, 3),
      land.water(b, lights.day, 740),
      path('M560 1240Q640 880 900 850Q1180 820 1340 930Q1500 1010 1660 1000V1240Z', '#4E7F5A'),
      path('M560 1240Q640 900 800 870L900 1240Z', '#8C7A66'),
      at(1010, 862, land.lighthouse(b, false), { size: 1.65 }),
      at(1330, 960, land.house('#F4EFE4', '#C8573F'), { size: 1.2 }),
      land.birds(b, 7, '#FFFFFF', [600, 430]),
    ),
  // The lighthouse is faded twice, by its own opacity of 0.45 and by the fourteen pale ovals laid
  // over it. The ground comes after the ovals and so stays clear in front.
  fog: (b) =>
    scene(
      b,
      { ...lights.storm, sky: ['#C3CCCE', '#D9DEDC', '#E6E8E2'] },
      undefined,
      at(900, 960, land.lighthouse(b, false), { size: 1.7, more: { opacity: 0.45 } }),
      b.times(14, () =>
        oval(
          b.between(0, width),
          b.between(420, 1080),
          b.between(420, 800),
          b.between(60, 130),
          b.glow('#F6F7F4', 0.75),
        ),
      ),
      path('M0 1060Q800 960 1660 1080V1240H0Z', '#8C9A98'),
    ),
  // The dark headland passes y 924 or so at x 1110, and the lighthouse is set at 946, a little
  // below that edge, so it does not seem to float. It has to follow the headland in the list.
  beam: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 170, 620),
      land.water(b, lights.night, 800),
      path('M760 1240Q800 960 1010 930Q1280 900 1660 1010V1240Z', '#0A1126'),
      at(1110, 946, land.lighthouse(b, true), { size: 1.6 }),
    ),

  // Couch to ten kilometres
  firstRun: (b) =>
    scene(
      b,
      lights.dawn,
      [800, 470],
      hills(b, lights.dawn, 3, [520, 640]),
      box(0, 690, width, 510, b.fade(['#8FA07A', '#5E7A58'])),
      town.road(b, 690, '#6E7380'),
      [120, 330, 1270, 1480].map((x) => at(x, 860, land.roundTree(b, '#6E8A5E'), { size: 1.7 })).join(''),
    ),
  // These rows mix numbers and strings without as const, so each value is typed as either; Number
  // and String settle the type and leave the value unchanged. The body comes first, then head,
  // beak and eye, each over the one before.
  ducks: (b) =>
    scene(
      b,
      lights.storm,
      undefined,
      hills(b, lights.storm, 2, [460, 560]),
      land.water(b, lights.storm, 620),
      path(`M0 1000Q800 900 ${width} 1020V${height}H0Z`, '#4E6A55'),
      ...[
        [420, 800, '#2F7D5A'],
        [680, 860, '#8A6A4A'],
        [1130, 780, '#2F7D5A'],
      ].map(([x, y, head]) =>
        at(
          Number(x),
          Number(y),
          [
            path('M-110 -10Q-90 50 0 50Q110 50 130 -30Q60 -14 20 -40Q-60 -60 -110 -10Z', '#C9C2B4'),
            circle(-96, -58, 36, String(head)),
            path('M-126 -62L-172 -46L-126 -40Z', '#E9A43A'),
            circle(-104, -66, 5, '#1D1916'),
          ],
          { size: 1.25 },
        ),
      ),
      town.rain(b, '#EAF1F4', 240),
    ),
  // The cable is one stroke of fixed curves, while the hangers work out their own tops below.
  // Moving the towers from x 440 and 1160 therefore means changing the stroke, the formula and the
  // boxes.
  longBridge: (b) =>
    scene(
      b,
      lights.gold,
      [1180, 430],
      hills(b, lights.gold, 2, [560, 640]),
      land.water(b, lights.gold, 700, 1180),
      stroke('M-60 690Q300 330 440 330Q620 680 800 680Q980 680 1160 330Q1300 330 1660 690', '#7A3A2E', 15),
      b.times(27, (index) => {
        const x = index * 60;
        // One formula per span, all meeting at the tower tops: x 0 gives 660, x 440 gives 330, the
        // middle at 800 sags to 680, and 1160 is back at 330. The branches also keep the numbers
        // raised to 1.5 from going below zero, where the result would be NaN.
        const y =
          x < 440
            ? 330 + ((440 - x) / 440) ** 1.5 * 330
            : x < 1160
              ? 680 - ((x - 800) / 360) ** 2 * 350
              : 330 + ((x - 1160) / 440) ** 1.5 * 330;
        // A hanger runs down to 760, which is 10 below the top edge of the deck; the deck is drawn
        // later and hides the ends.
        return stroke(`M${x} ${Math.round(y)}V760`, '#7A3A2E', 5);
      }),
      [440, 1160].map((x) => box(x - 24, 290, 48, 660, '#9A4632', 6)).join(''),
      box(-20, 750, width + 40, 44, '#7A3A2E'),
    ),
  // The chequered strip has two rows of fourteen squares of 80, exactly the 1120 of the banner,
  // and starts at y 450 where the banner ends. Adding the row number to the index shifts the
  // second row by one: index 0 is white and index 14 counts as 15, so dark. Without it, fourteen
  // being even, equal colours would stand above each other.
  tenth: (b) =>
    scene(
      b,
      lights.noon,
      undefined,
      land.clouds(b, 3),
      hills(b, lights.noon, 2, [560, 660]),
      box(0, 700, width, 500, '#5E9140'),
      town.road(b, 700, '#8C8F98'),
      [260, 1296].map((x) => box(x, 300, 44, 680, '#C8573F', 8)).join(''),
      box(240, 280, 1120, 170, '#C8573F', 16),
      Array.from({ length: 28 }, (_, index) =>
        box(
          240 + (index % 14) * 80,
          450 + Math.floor(index / 14) * 40,
          80,
          40,
          (index + Math.floor(index / 14)) % 2 ? '#23252E' : '#FFFFFF',
        ),
      ).join(''),
      [700, 800, 900]
        .map((x) => at(x, 366, path('M0 -46L14 -14L48 -12L22 10L30 44L0 24L-30 44L-22 10L-48 -12L-14 -14Z', '#F9E6C0')))
        .join(''),
      b.times(90, () =>
        box(b.between(0, width), b.between(0, 1150), 16, 10, b.pick(['#F2C14E', '#E2725B', '#FFFFFF', '#5FA8C0']), 2, {
          opacity: 0.9,
        }),
      ),
    ),
} satisfies Record<string, Draw>;
