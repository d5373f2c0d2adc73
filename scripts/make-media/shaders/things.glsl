// Soft objects on open ground. options: x = which one, y = turn, z = tilt
const float GOLD = 1., PINK = 2., VIOLET = 3., WHITE = 4., DARK = 5., SCREEN = 6.;

float mark(vec3 p, float r) {
  p.x = abs(p.x);
  return min(rod(p, vec3(.42, -.4, 0), vec3(.42, .38, 0), r),
      rod(p, vec3(.42, .38, 0), vec3(0, -.08, 0), r));
}
vec2 coin(vec3 p) {
  float d = max(disc(p, 1., .16, .06), -disc(vec3(p.xy, abs(p.z) - .2), .8, .1, .03));
  return vec2(blend(d, mark(vec3(p.xy * 1.05, abs(p.z) - .1), .1), .04), GOLD);
}
vec2 gift(vec3 p) {
  vec2 d = vec2(box(p + vec3(0, .25, 0), vec3(.72, .55, .72), .09), PINK);
  d = near(d, vec2(box(p - vec3(0, .36, 0), vec3(.82, .17, .82), .08), PINK));
  d = near(d,
      vec2(min(box(p + vec3(0, .13, 0), vec3(.15, .69, .85), .04),
               box(p + vec3(0, .13, 0), vec3(.85, .69, .15), .04)),
          GOLD));
  vec3 q = p - vec3(0, .76, 0);
  q.x = abs(q.x);
  q -= vec3(.33, .02, 0);
  q.xy = turn(-.5) * q.xy;
  q.y *= 1.5;
  d = near(d, vec2(ring(q, .27, .09) * .7, GOLD));
  return near(d, vec2(length(p - vec3(0, .62, 0)) - .15, GOLD));
}
vec2 envelope(vec3 p, bool open) {
  vec2 d = vec2(box(p, vec3(.95, .64, .13), .1), VIOLET);
  vec3 q = vec3(abs(p.x), p.y, p.z - .14);
  d.x = max(d.x, -rod(q, vec3(.9, -.56, 0), vec3(.3, -.02, 0), .028));
  if (!open)
    d.x = max(d.x, -rod(q, vec3(.9, .55, 0), vec3(0, -.12, 0), .035));
  else {
    d = near(d, vec2(box(p - vec3(0, .5, -.02), vec3(.74, .62, .05), .05), WHITE));
    for (int i = 0; i < 4; i++)
      d = near(
          d, vec2(length((p - vec3(-.42 + .28 * float(i), .82, .05)) * vec3(1, 1, 2)) - .09, PINK));
  }
  return d;
}
vec2 badge(vec3 p, bool check) {
  vec2 d = vec2(disc(p, .36, .12, .06), PINK);
  p.z -= .13;
  if (check)
    return near(d,
        vec2(min(rod(p, vec3(-.15, .0, 0), vec3(-.04, -.12, 0), .05),
                 rod(p, vec3(-.04, -.12, 0), vec3(.17, .12, 0), .05)),
            WHITE));
  return near(d,
      vec2(min(rod(p, vec3(0, .17, 0), vec3(0, -.02, 0), .055), length(p + vec3(0, .17, 0)) - .06),
          WHITE));
}

vec2 thing(vec3 p) {
  int which = int(options.x + .5);
  vec2 d;
  if (which == 0) return coin(p);
  if (which == 1) { // a pile of coins
    d = vec2(9, 0);
    for (int i = 0; i < 9; i++) {
      float k = float(i),
            row = k < 4. ? 0.
          : k < 7.       ? 1.
                         : 2.,
            at = k -
          (k < 4.          ? 0.
                  : k < 7. ? 4.
                           : 7.);
      vec3 q = p -
          vec3(-.92 + .58 * row * .55 + at * .58 + .1 * hash(k),
              -.55 + .2 * row + .06 * hash(k + 1.), .25 * (hash(k + 4.) - .5));
      q.yz = turn(PI * .5 + .3 * (hash(k + 2.) - .5)) * q.yz;
      q.xz = turn(.3 * (hash(k + 3.) - .5)) * q.xz;
      vec2 c = coin(q * 2.1);
      d = near(d, vec2(c.x / 2.1, GOLD));
    }
    vec3 q = p - vec3(-.02, .28, .3);
    q.xz = turn(.35) * q.xz;
    q.xy = turn(-.2) * q.xy;
    vec2 c = coin(q * 1.75);
    return near(d, vec2(c.x / 1.75, GOLD));
  }
  if (which == 2) return gift(p);
  if (which == 3) return near(envelope(p, false), badge(p - vec3(.78, -.5, .24), true));
  if (which == 4) return envelope(p + vec3(0, .3, 0), true);
  if (which == 5) { // a gift among coins
    d = gift(p * 1.15 - vec3(-.1, .1, 0));
    d.x /= 1.15;
    vec3 q = p - vec3(.72, -.5, .62);
    q.xz = turn(.5) * q.xz;
    vec2 c = coin(q * 2.6);
    d = near(d, vec2(c.x / 2.6, GOLD));
    q = p - vec3(-.82, -.55, .55);
    q.xz = turn(-.5) * q.xz;
    q.xy = turn(.3) * q.xy;
    c = coin(q * 3.);
    return near(d, vec2(c.x / 3., GOLD));
  }
  if (which == 6) { // speech bubble with a headset
    d = vec2(blend(box(p, vec3(.62, .5, .2), .2),
                 rod(p, vec3(-.2, -.4, 0), vec3(-.42, -.72, 0), .07), .2),
        PINK);
    for (int i = 0; i < 3; i++)
      d = near(d, vec2(length(p - vec3(-.27 + .27 * float(i), .02, .2)) - .085, WHITE));
    d = near(d, vec2(max(ring(p - vec3(0, .05, 0), .82, .07), -p.y), VIOLET));
    vec3 q = vec3(abs(p.x) - .8, p.y + .05, p.z);
    d = near(d, vec2(box(q, vec3(.13, .27, .2), .1), WHITE));
    return near(d, vec2(rod(p, vec3(.8, -.3, .1), vec3(.45, -.72, .2), .045), VIOLET));
  }
  if (which == 7) { // phone
    d = vec2(box(p, vec3(.52, 1.02, .07), .07), DARK);
    d = near(d, vec2(box(p - vec3(0, 0, .06), vec3(.46, .95, .02), .02), SCREEN));
    return near(d, vec2(mark((p - vec3(0, .1, .1)) * 2., .13) / 2., WHITE));
  }
  if (which == 8) { // padlock with a call for attention
    d = vec2(box(p + vec3(0, .3, 0), vec3(.62, .5, .24), .14), VIOLET);
    vec3 q = p - vec3(0, .3, 0);
    d = near(d,
        vec2(q.y > 0. ? ring(q, .38, .1)
                      : rod(vec3(abs(q.x), q.yz), vec3(.38, 0, 0), vec3(.38, -.2, 0), .1),
            WHITE));
    d = near(d,
        vec2(min(length(p - vec3(0, -.22, .22)) - .11,
                 rod(p, vec3(0, -.22, .24), vec3(0, -.46, .24), .05)),
            DARK));
    return near(d, badge(p - vec3(.62, .2, .3), false));
  }
  if (which == 9) { // clapperboard
    d = vec2(box(p + vec3(0, .2, 0), vec3(.86, .55, .12), .08), VIOLET);
    vec3 q = p - vec3(-.8, .42, 0);
    q.xy = turn(-.28) * q.xy;
    q.x -= .82;
    float bar = box(q, vec3(.86, .13, .13), .05);
    d = near(d, vec2(bar, fract(q.x * 2.1 + q.y * 1.4) > .5 ? WHITE : DARK));
    vec3 t = p - vec3(.0, -.2, .14);
    float tri = max(max(-t.x - .14, dot(t.xy, vec2(.5, .866)) - .13),
                    max(dot(t.xy, vec2(.5, -.866)) - .13, abs(t.z) - .02)) -
        .05;
    return near(d, vec2(tri, PINK));
  }
  if (which == 10) { // cup
    float r = length(p.xz), y = p.y - .25,
          bowl = length(vec3(p.x, min(y, 0.) * .9, p.z)) - .55 - .06 * y;
    bowl = max(max(bowl, y - .5), -(length(vec3(p.x, min(y, 0.) * .9, p.z)) - .47 - .06 * y));
    d = vec2(bowl, GOLD);
    vec3 q = vec3(abs(p.x) - .62, p.y - .35, p.z);
    d = near(d, vec2(ring(q, .22, .06), GOLD));
    d = near(d,
        vec2(blend(rod(p, vec3(0, -.3, 0), vec3(0, -.6, 0), .09),
                 max(r - .32, abs(p.y + .62) - .04), .12),
            GOLD));
    d = near(d, vec2(box(p + vec3(0, .82, 0), vec3(.42, .17, .42), .06), VIOLET));
    return near(d, vec2(mark((p - vec3(0, .3, .56)) * 2.6, .17) / 2.6, PINK));
  }
  if (which == 11) { // hash sign
    vec3 q = p;
    q.x -= q.y * .18;
    float a = rod(vec3(abs(q.x), q.yz), vec3(.3, -.8, 0), vec3(.3, .8, 0), .15),
          b = rod(vec3(q.x, abs(q.y), q.z), vec3(-.8, .29, .0), vec3(.8, .29, .0), .15);
    return vec2(blend(a, b, .08), PINK);
  }
  if (which == 12) { // calendar with a coin
    d = vec2(box(p, vec3(.76, .72, .12), .1), WHITE);
    d = near(d, vec2(box(p - vec3(0, .5, .02), vec3(.77, .23, .13), .09), PINK));
    vec3 q = vec3(abs(p.x) - .38, p.y - .74, p.z);
    d = near(d, vec2(rod(q, vec3(0, -.12, .06), vec3(0, .14, .06), .06), VIOLET));
    for (int i = 0; i < 6; i++)
      d = near(d,
          vec2(box(p - vec3(-.45 + .45 * float(i % 3), .05 - .37 * float(i / 3), .12),
                   vec3(.14, .11, .03), .03),
              i < 4 ? VIOLET : DARK));
    q = p - vec3(.62, -.5, .32);
    q.xz = turn(.3) * q.xz;
    vec2 c = coin(q * 2.2);
    return near(d, vec2(c.x / 2.2, GOLD));
  }
  if (which == 13) { // crown
    float a = atan(p.x, p.z), s = PI * .4;
    a = mod(a + s * .5, s) - s * .5;
    float r = length(p.xz);
    vec3 q = vec3(r * sin(a), p.y, r * cos(a));
    d = vec2(
        max(abs(r - .74 - .12 * p.y) - .05, max(-p.y - .5, p.y - .55 + abs(q.x) * 2.3)) * .55 - .02,
        GOLD);
    d = near(d, vec2(length(q - vec3(0, .64, .82)) - .11, PINK));
    vec3 b = vec3(p.x, p.z, p.y + .48);
    return near(d, vec2(ring(b, .7, .09), GOLD));
  }
  if (which == 15) { // cut gem
    float s = PI * .25, a = mod(atan(p.x, p.z) + s * .5, s) - s * .5, r = length(p.xz) * cos(a);
    return vec2(
        max(p.y - .5, max(.66 * r + .75 * p.y - .74, .757 * r - .654 * p.y - .621)) - .02, PINK);
  }
  if (which == 16) { // a tied sack of coins
    vec3 q = p + vec3(0, .22, 0);
    float folds = .02 * sin(atan(p.z, p.x) * 9.) * smoothstep(-.5, .5, p.y);
    float belly = length(q * vec3(1., 1.12 - .16 * q.y, 1.08)) - .74 + folds;
    float neck = max(length(p.xz) - .16 - .5 * abs(p.y - .52) + folds, abs(p.y - .6) - .22);
    d = vec2(blend(belly, neck, .14) * .7, PINK);
    d = near(d, vec2(ring(vec3(p.x, p.z, p.y - .5), .22, .06), GOLD));
    q = p - vec3(0, -.24, .72);
    vec2 c = coin(q * 2.7);
    d = near(d, vec2(c.x / 2.7, GOLD));
    q = p - vec3(.74, -.68, .42);
    q.xz = turn(.4) * q.xz;
    c = coin(q * 3.2);
    d = near(d, vec2(c.x / 3.2, GOLD));
    q = p - vec3(-.72, -.72, .4);
    q.xz = turn(-.5) * q.xz;
    c = coin(q * 3.6);
    return near(d, vec2(c.x / 3.6, GOLD));
  }
  // the letter V
  return vec2(min(rod(vec3(abs(p.x), p.yz), vec3(.52, .6, 0), vec3(0, -.55, 0), .2), 9.), WHITE);
}

vec2 scene(vec3 p) {
  p.yz = turn(options.z) * p.yz;
  p.xz = turn(options.y + .5 * sin(6.28 * phase)) * p.xz;
  return thing(p);
}

float body(vec3 p) { return scene(p).x; }

vec3 room(vec3 d) {
  vec3 c = mix(vec3(.10, .04, .2), vec3(.75, .6, .95), smoothstep(-.6, .9, d.y));
  c += vec3(3.2, 2.9, 2.8) * smoothstep(.55, .95, dot(d, normalize(vec3(-.5, .8, .5))));
  c += vec3(2.2, .5, 1.3) * smoothstep(.45, 1., dot(d, normalize(vec3(1., .05, .15))));
  return c + vec3(.5, .35, 1.7) * smoothstep(.5, 1., dot(d, normalize(vec3(-1., -.3, .1))));
}
vec3 picture(vec2 p) {
  vec3 from = vec3(0, 0, 6.2), d = normalize(vec3(p * 1.16, -5.4));
  float t = 4.;
  vec2 hit = vec2(9, 0);
  for (int i = 0; i < 90; i++) {
    hit = scene(from + d * t);
    if (hit.x < .001 || t > 8.6) break;
    t += hit.x * .8;
  }
  if (t > 8.6 || hit.x > .02) {
    cover = 0.;
    return vec3(0);
  }
  cover = 1.;
  vec3 q = from + d * t, n = FACING(body, q, .003);
  vec3 sun = normalize(vec3(-.5, .8, .6));
  float shade = 1., open = 0.;
  for (float s = .05; s < 1.6; s *= 1.5)
    shade = min(shade, clamp(.3 + 5. * scene(q + n * .01 + sun * s).x / s, 0., 1.));
  for (float s = 1.; s < 5.; s++) open += scene(q + n * s * .07).x / (s * .07) * .25;
  open = clamp(open, 0., 1.);
  float m = hit.y, edge = pow(1. - max(dot(n, -d), 0.), 3.);
  vec3 r = room(reflect(d, n)),
       c = m == PINK ? vec3(.93, .1, .38)
      : m == VIOLET  ? vec3(.3, .16, .9)
      : m == WHITE   ? vec3(.88, .85, .95)
                     : vec3(.035, .025, .07);
  if (m == GOLD)
    c = vec3(1., .56, .13) * (r * .62 + .22 + .5 * max(dot(n, sun), 0.) * shade) *
        (.35 + .65 * open);
  else if (m == SCREEN)
    c = mix(vec3(.9, .08, .45), vec3(.18, .08, .75), smoothstep(-.9, .9, q.y + q.x * .4)) * .9 +
        r * .06;
  else
    c = c * (.28 + 1.05 * max(dot(n, sun), 0.) * shade + .35 * (.5 + .5 * n.y)) * (.4 + .6 * open) +
        r * (.035 + .4 * edge) * open;
  return film(c * .92);
}
