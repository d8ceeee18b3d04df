/** How what has been earned comes to the player: hats fall, houses grow, treasure flies. */
import {
  bezierTo,
  call,
  device,
  ease,
  fadeOut,
  moveTo,
  Node,
  remove,
  rotateBy,
  rotateTo,
  Sprite,
  scaleTo,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';

/** Seconds bareheaded and of the fall, and how high above the head the hat appears. */
const HAT = { waits: 0.7, falls: 0.4, height: 520 };

/** A person stands there without a hat until it falls out of the sky, and gives way a little under it. */
export function dropHat(person: Node, landed: () => void): void {
  const head = person.child('head');
  const worn = ['hat', 'ornament'].map(name => head?.child(name)).filter(part => !!part);
  for (const part of worn) {
    const place = part.position;
    part.position = place.plus(0, HAT.height);
    part.angle = -50;
    part.opacity = 0;
    part.run(
      wait(HAT.waits),
      call(() => {
        part.opacity = 255;
      }),
      together(moveTo(HAT.falls, place, ease.inRate(2)), rotateTo(HAT.falls, 0, ease.inRate(2))),
    );
  }
  person.run(
    wait(HAT.waits + HAT.falls),
    call(landed),
    call(() => {
      const { scaleX: x, scaleY: y } = person;
      person.run(scaleTo(0.08, x * 1.08, ease.sineOut, y * 0.84), scaleTo(0.3, x, ease.backOut, y));
    }),
  );
}

/** Seconds from the ground to the roof, and those in which each part pops up. */
const HOUSE = { rises: 0.8, pops: 0.45 };

/** A house grows out of its ground, from the doorstep up to the roof. */
export function sprout(house: Node): void {
  const [ground, ...parts] = house.children;
  const lowest = Math.min(...parts.map(part => part.y));
  const height = Math.max(...parts.map(part => part.y)) - lowest || 1;
  for (const part of parts) {
    const { position: place, scaleX, scaleY } = part;
    part.scale = 0;
    part.position = vec(place.x, ground.y);
    part.run(
      wait(((place.y - lowest) / height) * HOUSE.rises),
      together(moveTo(HOUSE.pops, place, ease.backOut), scaleTo(HOUSE.pops, scaleX, ease.backOut, scaleY)),
    );
  }
}

/** Seconds in the air. */
const FLIGHT = 1.1;

/** Pictures fly up from a place to all sides and fall. */
export function burst(holder: Node, from: Vec, pics: string[], count = 14, size = 70): void {
  const between = (low: number, high: number) => low + device.random() * (high - low);
  for (let i = 0; i < count; i++) {
    const piece = holder.add(new Node('spark'));
    const width = size * between(0.7, 1.2);
    piece.setSize(width, width);
    piece.addComponent(Sprite, sprite => {
      sprite.pic = pics[i % pics.length];
    });
    piece.position = from;
    // Spread evenly, so that no side stays empty.
    const reach = ((i + between(0.1, 0.9)) / count - 0.5) * 800;
    const top = vec(from.x + reach * 0.6, from.y + between(260, 620));
    const end = vec(from.x + reach, from.y - between(100, 360));
    piece.run(together(bezierTo(FLIGHT, top, vec(end.x, top.y), end), rotateBy(FLIGHT, between(-400, 400))), remove());
    piece.run(wait(FLIGHT * 0.7), fadeOut(FLIGHT * 0.3));
  }
}
