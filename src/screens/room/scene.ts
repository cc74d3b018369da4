/*
 * Builds a gallery with three.js inside an element and returns a handle to lead through it and to
 * close it. Buttons, keys, wheel and pointer all change one shared place, either by a glide kept
 * in `way` or by steps through walk, and then call wake. The loop in draw moves the camera, hangs
 * and ends cards when the room changes, paints one waiting card and renders. It asks for another
 * frame only while something moves or waits. The plan gives the places, and drawCard fills the
 * canvases behind the textures. Whoever opens a gallery has to close it.
 */
import {
  BoxGeometry,
  CanvasTexture,
  Color,
  Fog,
  InstancedMesh,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  PerspectiveCamera,
  PlaneGeometry,
  Raycaster,
  Scene,
  SRGBColorSpace,
  Vector2,
  WebGLRenderer,
  type Object3D,
  type Texture,
} from 'three';

import { wantsNoMotion } from '../../device/motion.web.ts';
import { card, drawCard, faceOf, linesOf, type Photo, type Shown } from './cards.ts';
import {
  entrance,
  eyes,
  hall,
  hung,
  inside,
  passed,
  perRoom,
  roomLength,
  roomOf,
  roomsFor,
  standFor,
  type Stand,
} from './plan.ts';

export interface Gallery {
  title: string;
  author: string;
  /** The colour of frames and doors. */
  accent: string;
  moments: readonly Shown[];
}

export interface Walk {
  /** Leads to a picture; -1 is the entrance. */
  go(index: number): void;
  close(): void;
}

const walls = ['#f3eee4', '#e4ecee', '#ecf1e3', '#f3e5df', '#e8e5f1', '#f4ebd3'];
const glide = 900;
/** Rooms before and behind, that are there. */
const around = 1;
/** Milliseconds of a frame above which the picture gets coarser while one moves. */
const slow = 30;
/**
 * In metres, in the proportions of the card: 600 / 720 * 2.4 = 2.
 */
const height = (card.height / card.width) * card.metres;

/**
 * Slow at both ends: a quarter of the time brings 0.0625 of the way, half the time 0.5, three
 * quarters 0.9375.
 */
const ease = (part: number) => (part < 0.5 ? 4 * part ** 3 : 1 - (2 - 2 * part) ** 3 / 2);
/** The shorter way round. */
const turn = (from: number, to: number) =>
  from + ((((to - from) % (2 * Math.PI)) + 3 * Math.PI) % (2 * Math.PI)) - Math.PI;

/**
 * The texture belongs to the caller, who has to dispose of it. It is marked as sRGB so that
 * colours look as they were painted.
 */
function painted(width: number, tall: number, paint: (brush: CanvasRenderingContext2D) => void): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = tall;
  paint(canvas.getContext('2d')!);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  return texture;
}

/** A photo on its way; undefined where it can't come. */
function fetchPhoto(address: string): { there: Promise<Photo | undefined>; stop: () => void } {
  const image = new Image();
  // A failed photo resolves too, so one of them can't keep the rest of its card from being
  // painted.
  const there = new Promise<Photo | undefined>((resolve) => {
    image.onload = () => resolve({ image, width: image.naturalWidth, height: image.naturalHeight });
    image.onerror = () => resolve(undefined);
  });
  // Has to be set before the address. A photo from elsewhere loaded without it would taint the
  // canvas, and WebGL refuses a tainted one.
  image.crossOrigin = 'anonymous';
  image.src = address;
  return { there, stop: () => (image.src = '') };
}

/** Light that falls from above onto a wall, and thins out towards the floor. */
const lit = (color: string) =>
  painted(4, 128, (brush) => {
    brush.fillStyle = color;
    brush.fillRect(0, 0, 4, 128);
    const light = brush.createLinearGradient(0, 0, 0, 128);
    light.addColorStop(0, 'rgba(255,255,255,0.5)');
    light.addColorStop(0.5, 'rgba(255,255,255,0)');
    light.addColorStop(1, 'rgba(60,40,20,0.2)');
    brush.fillStyle = light;
    brush.fillRect(0, 0, 4, 128);
  });

const boards = () =>
  painted(256, 256, (brush) => {
    for (let at = 0; at < 8; at++) {
      brush.fillStyle = ['#b58a5c', '#ad8254', '#bb9164', '#a97e50'][at % 4]!;
      brush.fillRect(at * 32, 0, 32, 256);
      brush.fillStyle = 'rgba(60,35,15,0.35)';
      brush.fillRect(at * 32, 0, 1.5, 256);
      // The joints are staggered from board to board: at 0, 97, 194, then 291 - 256 = 35.
      brush.fillRect(at * 32, (at * 97) % 256, 32, 1.5);
    }
  });

/**
 * A gallery to walk through. It draws only while something moves, and holds the pictures of the nearest rooms alone.
 * `onStand` hears in front of which picture somebody stands.
 */
export function openGallery(place: HTMLElement, gallery: Gallery, onStand: (index: number) => void): Walk {
  const { moments } = gallery;
  // Throws without WebGL. Nothing has been added to the page or listened to by then, so there is
  // nothing to undo.
  const renderer = new WebGLRenderer({ antialias: false, powerPreference: 'low-power' });
  const canvas = renderer.domElement;
  // Without touch-action the browser would take a dragging finger for scrolling and cancel the
  // pointer.
  canvas.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;touch-action:none';
  place.append(canvas);
  const scene = new Scene();
  scene.background = new Color('#efe9dd');
  // The fog has the colour of the background and is complete at 2.1 room lengths, just before the
  // camera stops seeing at 2.2, so rooms fade out and aren't cut off.
  scene.fog = new Fog('#efe9dd', roomLength * 0.9, roomLength * 2.1);
  const camera = new PerspectiveCamera(60, 1, 0.1, roomLength * 2.2);
  // Turning comes before looking up or down; in another order the horizon would tilt.
  camera.rotation.order = 'YXZ';
  // What lives as long as the gallery, for close to dispose of. Cards aren't in here, as they end
  // with their rooms.
  const held: { dispose(): void }[] = [];
  const hold = <Item extends { dispose(): void }>(item: Item): Item => {
    held.push(item);
    return item;
  };

  // Rooms
  const floorTexture = hold(boards());
  const floor = hold(new MeshBasicMaterial({ map: floorTexture }));
  const ceiling = hold(new MeshBasicMaterial({ color: '#fbf8f1' }));
  const lamp = hold(new MeshBasicMaterial({ color: '#ffffff', fog: false }));
  const sides = walls.map((color) => hold(new MeshBasicMaterial({ map: hold(lit(color)) })));
  const wood = hold(new MeshBasicMaterial({ color: new Color(gallery.accent).lerp(new Color('#3a2a1c'), 0.6) }));
  // One plane of 1 by 1 serves walls, floors, sign and cards, each scaled by put. So the end of a
  // card must not dispose of it.
  const flat = hold(new PlaneGeometry(1, 1));
  const put = (
    material: MeshBasicMaterial,
    [w, h]: readonly [number, number],
    [x, y, z]: readonly [number, number, number],
    [rx, ry]: readonly [number, number] = [0, 0],
    into: Object3D = scene,
  ) => {
    const mesh = new Mesh(flat, material);
    mesh.scale.set(w, h, 1);
    mesh.position.set(x, y, z);
    mesh.rotation.set(rx, ry, 0);
    into.add(mesh);
    return mesh;
  };
  const rooms = roomsFor(moments.length);
  const { half, door } = hall;
  /** The wall with a door at the beginning of a room; from either side. */
  const doorway = (z: number, material: MeshBasicMaterial, yaw: number) => {
    // Three pieces leave the door open: 1.9 metres on either side, and 2.6 by 1.1 above it.
    const beside = half - door.half;
    put(material, [beside, hall.height], [-(door.half + beside / 2), hall.height / 2, z], [0, yaw]);
    put(material, [beside, hall.height], [door.half + beside / 2, hall.height / 2, z], [0, yaw]);
    put(material, [door.half * 2, hall.height - door.height], [0, (hall.height + door.height) / 2, z], [0, yaw]);
  };
  // Room -1 is the space before the first door, from z = 0 to 11.8, where the entrance lies at
  // 5.5. It takes the last wall colour.
  for (let room = -1; room < rooms; room++) {
    const side = sides[(room + walls.length) % walls.length]!;
    const middle = -(room + 0.5) * roomLength;
    put(floor, [half * 2, roomLength], [0, 0, middle], [-Math.PI / 2, 0]);
    put(ceiling, [half * 2, roomLength], [0, hall.height, middle], [Math.PI / 2, 0]);
    put(lamp, [0.5, roomLength * 0.7], [0, hall.height - 0.01, middle], [Math.PI / 2, 0]);
    put(side, [roomLength, hall.height], [-half, hall.height / 2, middle], [0, Math.PI / 2]);
    put(side, [roomLength, hall.height], [half, hall.height / 2, middle], [0, -Math.PI / 2]);
    if (room < rooms - 1) {
      // A plane is seen from its front alone, so each doorway is made twice, in the colour of the
      // room it faces. The 4 centimetres between them keep the two from flickering through each
      // other.
      doorway(-(room + 1) * roomLength + 0.02, side, 0);
      doorway(-(room + 1) * roomLength - 0.02, sides[(room + 1) % walls.length]!, Math.PI);
    } else put(side, [half * 2, hall.height], [0, hall.height / 2, -rooms * roomLength], [0, 0]);
  }
  const heading = hold(
    painted(1024, 192, (brush) => {
      brush.textAlign = 'center';
      brush.fillStyle = '#2b2a28';
      brush.font = faceOf(76, true);
      // Measured at 76 pixels and shrunk to a width of 1000: a title of 1250 gets 60.8. Below 40
      // it shrinks no more, and linesOf cuts it.
      const size = Math.min(76, Math.max(40, (76 * 1000) / brush.measureText(gallery.title).width));
      brush.font = faceOf(size, true);
      const [title = ''] = linesOf(gallery.title, 1, (line) => brush.measureText(line).width <= 1000);
      brush.fillText(title, 512, 92);
      brush.fillStyle = '#6d675e';
      brush.font = faceOf(40);
      brush.fillText(gallery.author, 512, 158, 1000);
    }),
  );
  const sign = put(hold(new MeshBasicMaterial({ map: heading, transparent: true })), [1, 1], [0, 3.25, 0.06]);

  // Frames: all of them are one drawing.
  const frame = hold(new BoxGeometry(card.metres + 0.16, height + 0.16, 0.07));
  // Room for at least one, also without moments; the count set below then draws none.
  const frames = hold(new InstancedMesh(frame, wood, Math.max(1, moments.length)));
  frames.count = moments.length;
  frames.frustumCulled = false;
  moments.forEach((_, index) => {
    const { x, z, yaw } = hung(index);
    // Half the depth of 0.07, so the back of the frame touches the wall. Cards hang at 0.075, just
    // in front of it.
    frames.setMatrixAt(index, new Matrix4().makeRotationY(yaw).setPosition(x - Math.sign(x) * 0.035, eyes, z));
  });
  scene.add(frames);

  // Pictures come and go with the rooms around.
  const cards = new Map<number, { mesh: Mesh; end: () => void }>();
  /** Cards to paint, one with each frame, so that nobody's step falters. */
  const chores = new Map<number, () => void>();
  const hang = (index: number) => {
    const { x, z, yaw } = hung(index);
    const shown = moments[index]!;
    const sheet = document.createElement('canvas');
    const texture = new CanvasTexture(sheet);
    texture.colorSpace = SRGBColorSpace;
    const material = new MeshBasicMaterial({ map: texture });
    const mesh = put(material, [card.metres, height], [x - Math.sign(x) * 0.075, eyes, z], [0, yaw]);
    mesh.userData['index'] = index;
    // Until it is painted, the frame shows its paper.
    mesh.visible = false;
    // Photos can arrive after the card has ended; this keeps them from waking a texture that is
    // disposed of.
    let left = false;
    const paint = (photos: readonly Photo[]) => {
      if (left) return;
      chores.set(index, () => {
        drawCard(sheet, shown, photos);
        texture.needsUpdate = true;
        mesh.visible = true;
      });
      wake();
    };
    const coming = shown.pictures.map(fetchPhoto);
    // A moment without pictures gets here at once with an empty list. Photos that failed are
    // dropped, and if none is left the card shows its words.
    void Promise.all(coming.map(({ there }) => there)).then((photos) => paint(photos.flatMap((photo) => photo ?? [])));
    const end = () => {
      left = true;
      for (const photo of coming) photo.stop();
      chores.delete(index);
      scene.remove(mesh);
      material.dispose();
      texture.dispose();
    };
    cards.set(index, { mesh, end });
  };
  const visit = (room: number) => {
    // In room 2 these are 6 and 24: the pictures of rooms 1 to 3, the last bound not included.
    const [first, last] = [(room - around) * perRoom, (room + around + 1) * perRoom];
    for (const [index, { end }] of cards)
      if (index < first || index >= last) {
        end();
        cards.delete(index);
      }
    for (let index = Math.max(0, first); index < Math.min(last, moments.length); index++)
      if (!cards.has(index)) hang(index);
  };

  // Walking
  const at = { ...entrance, pitch: 0 };
  // Set only while somebody is being led; walking or dragging clears it, so the hand wins over the
  // glide.
  let way: { from: typeof at; to: Stand; began: number } | undefined;
  let current = -1;
  // NaN equals nothing, so the first frame visits a room and hangs its cards.
  let room = NaN;
  const keys = new Set<string>();
  const stand = (index: number) => {
    if (index === current) return;
    current = index;
    onStand(index);
  };
  // The tangent of half the angle of view, for the narrower direction: 0.577 for 60 degrees, and
  // half of that in a window twice as high as wide.
  const sight = () => Math.tan((camera.fov * Math.PI) / 360) * Math.min(1, camera.aspect);
  const go = (index: number) => {
    const to = index < 0 ? entrance : standFor(index, card.metres + 0.2, sight());
    // The start is a copy, since draw changes `at` in place. The turn takes the shorter way: from
    // 3 to -3 it ends at 3.28, the same direction, after 0.28 and not 6.
    way = { from: { ...at }, to: { ...to, yaw: turn(at.yaw, to.yaw) }, began: performance.now() };
    // Set back by the whole glide, so the next frame already counts it as finished.
    if (wantsNoMotion()) way.began -= glide;
    stand(index);
    wake();
  };
  // With yaw 0 one looks towards falling z, so a step of 1 from 5.5 leads to 4.5. inside then
  // holds the place within walls and doors.
  const walk = (forward: number) => {
    way = undefined;
    const [sin, cos] = [Math.sin(at.yaw), Math.cos(at.yaw)];
    Object.assign(at, inside({ x: at.x - sin * forward, z: at.z - cos * forward }, moments.length));
    stand(passed(at, moments.length));
    wake();
  };

  // Drawing
  let frameId = 0;
  let last = 0;
  /** Milliseconds of a frame lately. */
  let usual = 16;
  /** How sharp the picture is while one moves; who stands still sees all of it. */
  let moving = 1;
  let sharpness = 1;
  const sharp = Math.min(window.devicePixelRatio, 2);
  // The aspect has to be new before sight is read for the title. setViewOffset also brings the
  // camera's projection up to date.
  const size = () => {
    const { clientWidth, clientHeight } = place;
    renderer.setPixelRatio(sharp * sharpness);
    renderer.setSize(clientWidth, clientHeight, false);
    camera.aspect = clientWidth / Math.max(1, clientHeight);
    // The words at the foot of the page leave the pictures their room.
    camera.setViewOffset(clientWidth, clientHeight, 0, clientHeight * 0.07, clientWidth, clientHeight);
    // Whoever comes in reads all of the title, also through a narrow window.
    const wide = Math.min(3.9, sight() * entrance.z * 1.85);
    sign.scale.set(wide, wide * (192 / 1024), 1);
  };
  const draw = (now: number) => {
    // After a rest the first frame counts as 16 milliseconds; the pause itself would look like one
    // very slow frame.
    const took = last ? now - last : 16;
    last = now;
    if (way) {
      const part = Math.min(1, (now - way.began) / glide);
      const { from, to } = way;
      const share = ease(part);
      for (const name of ['x', 'z', 'yaw'] as const) at[name] = from[name] + (to[name] - from[name]) * share;
      at.pitch = from.pitch * (1 - share);
      if (part === 1) way = undefined;
    }
    // At most 50 milliseconds count, so after a halt one moves on by 0.13 metres and doesn't leap.
    const pace = Math.min(took, 50) / 1000;
    if (keys.has('ArrowUp')) walk(2.6 * pace);
    if (keys.has('ArrowDown')) walk(-2.6 * pace);
    const here = roomOf(Math.max(0, -at.z / roomLength) * perRoom);
    if (here !== room) visit((room = here));
    camera.position.set(at.x, eyes, at.z);
    camera.rotation.set(at.pitch, at.yaw, 0);
    // A Map keeps its order, so the card that has waited longest is painted first.
    const [chore] = chores;
    if (chore) {
      chores.delete(chore[0]);
      chore[1]();
    }
    const moves = way !== undefined || keys.size > 0;
    // A running mean, so a single slow frame changes little: from 16, frames of 60 give 22.6, 28.2
    // and 33, and only the third passes the limit.
    usual = usual * 0.85 + took * 0.15;
    // Goes from 1 to 0.75 to 0.5 and doesn't rise again. Starting the mean anew gives each step
    // time to show its effect.
    if (moves && usual > slow && moving > 0.5) {
      moving -= 0.25;
      usual = 16;
    }
    const wanted = moves || chores.size ? moving : 1;
    if (wanted !== sharpness) {
      // A new size empties the canvas, so it has to come before the rendering below.
      sharpness = wanted;
      size();
    }
    renderer.render(scene, camera);
    const goesOn = moves || chores.size > 0;
    // Until here frameId still holds the id of this frame, so a wake from walk asks for no second
    // one. 0 lets the next wake start the loop again.
    frameId = goesOn ? requestAnimationFrame(draw) : 0;
    if (!goesOn) last = 0;
  };
  function wake() {
    frameId ||= requestAnimationFrame(draw);
  }

  // Hands and keys
  const ray = new Raycaster();
  let drag: { x: number; y: number; far: boolean } | undefined;
  // One signal ends all listeners of canvas and window in close.
  const listen = new AbortController();
  const on = <Name extends keyof HTMLElementEventMap>(name: Name, hear: (event: HTMLElementEventMap[Name]) => void) =>
    canvas.addEventListener(name, hear, { signal: listen.signal, passive: false });
  on('pointerdown', (event) => {
    // Keeps the events coming when the pointer leaves the canvas, so a drag also ends outside of
    // it.
    canvas.setPointerCapture(event.pointerId);
    drag = { x: event.clientX, y: event.clientY, far: false };
  });
  on('pointermove', (event) => {
    if (!drag) return;
    const [dx, dy] = [event.clientX - drag.x, event.clientY - drag.y];
    // Less than 8 pixels is still a press, which leads to the picture under it; once further, it
    // stays a drag.
    if (!drag.far && Math.hypot(dx, dy) < 8) return;
    way = undefined;
    drag = { x: event.clientX, y: event.clientY, far: true };
    at.yaw += (dx / place.clientWidth) * 1.8;
    // Up and down one walks with a finger, and looks with a mouse.
    if (event.pointerType === 'touch') walk((dy / place.clientHeight) * 7);
    else at.pitch = Math.min(0.5, Math.max(-0.5, at.pitch + (dy / place.clientHeight) * 1.2));
    wake();
  });
  on('pointerup', (event) => {
    const pressed = drag && !drag.far;
    drag = undefined;
    if (!pressed) return;
    const { left, top, width, height: tall } = canvas.getBoundingClientRect();
    // Three.js wants -1 to 1 with up as positive, so the middle of the canvas becomes 0, 0.
    ray.setFromCamera(
      new Vector2(((event.clientX - left) / width) * 2 - 1, 1 - ((event.clientY - top) / tall) * 2),
      camera,
    );
    const [hit] = ray.intersectObjects([...cards.values()].map(({ mesh }) => mesh));
    if (hit) go(hit.object.userData['index'] as number);
  });
  on('wheel', (event) => {
    event.preventDefault();
    walk(-event.deltaY / 160);
  });
  // Takes only up and down, for as long as they are held; left and right are handled by the page
  // around it.
  const key = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return;
    event.preventDefault();
    if (event.type === 'keydown') keys.add(event.key);
    else keys.delete(event.key);
    wake();
  };
  for (const name of ['keydown', 'keyup'] as const) window.addEventListener(name, key, { signal: listen.signal });
  // A key let go in another window sends no keyup here, and one would walk on without end.
  window.addEventListener('blur', () => keys.clear(), { signal: listen.signal });
  const watch = new ResizeObserver(() => {
    size();
    // The distance to a picture depends on the shape of the window, so whoever stands at one is
    // led to its new place.
    if (current >= 0) go(current);
    wake();
  });
  watch.observe(place);
  size();
  wake();

  return {
    go,
    close: () => {
      cancelAnimationFrame(frameId);
      // Not 0, so that a late wake finds it taken and asks for no frame on a closed gallery.
      frameId = -1;
      listen.abort();
      watch.disconnect();
      for (const { end } of cards.values()) end();
      cards.clear();
      for (const item of held) item.dispose();
      renderer.dispose();
      // Browsers allow only so many WebGL contexts at a time; this gives one back without waiting
      // for the garbage collector.
      renderer.forceContextLoss();
      canvas.remove();
    },
  };
}
