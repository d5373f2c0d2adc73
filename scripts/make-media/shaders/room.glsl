// A small room, cut open and seen from above. options: x = 0 bedroom, 1 workroom, 2 tea room; y 1 = night; z = plants
const float WALL = 1., FLOOR = 2., WOOD = 3., CLOTH = 4., ACCENT = 5., LEAF = 6., LIGHT = 7.,
            SKY = 8., PALE = 9., BOOK = 10.;

vec2 plant(vec3 p, float k) {
  vec2 d = vec2(max(length(p.xz) - .12 - .1 * p.y, abs(p.y - .12) - .12) * .9, PALE);
  for (int i = 0; i < 7; i++) {
    float a = float(i) * 2.4 + k, r = .1 + .1 * hash(k + float(i));
    vec3 q = p - vec3(cos(a) * r, .34 + .06 * float(i), sin(a) * r);
    q.xz = turn(a) * q.xz;
    q.xy = turn(.7) * q.xy;
    d = near(d, vec2((length(q / vec3(.2, .035, .085)) - 1.) * .035, LEAF));
  }
  return d;
}
vec2 shelf(vec3 p, float k) {
  vec2 d = vec2(box(p, vec3(.55, .025, .14), .01), WOOD);
  vec3 q = p - vec3(0, .03, 0);
  float cell = clamp(floor((q.x + .5) / .075), 0., 12.), h = hash(cell + k);
  if (h > .18)
    d = near(d,
        vec2(box(q - vec3(-.5 + (cell + .5) * .075, .09 + .05 * h, 0), vec3(.03, .09 + .05 * h, .1),
                 .006) *
                .8,
            BOOK));
  return d;
}
vec2 scene(vec3 p) {
  vec2 d = vec2(box(p + vec3(0, .1, 0), vec3(1.7, .1, 1.7), .02), FLOOR);
  float back = box(p - vec3(0, 1.15, -1.65), vec3(1.7, 1.2, .06), .01),
        side = box(p - vec3(-1.65, 1.15, 0), vec3(.06, 1.2, 1.7), .01);
  vec3 w = p - vec3(.45, 1.4, -1.65);
  back = max(back, -box(w, vec3(.52, .52, .2)));
  d = near(d, vec2(min(back, side), WALL));
  d = near(d, vec2(box(w + vec3(0, 0, .04), vec3(.52, .52, .01)), SKY));
  d = near(d,
      vec2(min(box(w, vec3(.02, .52, .05)),
               min(box(w, vec3(.52, .02, .05)),
                   box(w + vec3(0, .55, -.06), vec3(.6, .03, .12), .01))),
          PALE));
  d = near(d, vec2(disc((p - vec3(.3, .012, .35)).xzy, .78, .014, .01), CLOTH));
  d = near(d, shelf(p - vec3(-1.0, 1.45, -1.45), seed));
  vec3 s = p.zyx;
  d = near(d, shelf(s - vec3(.5, 1.55, -1.45), seed + 5.));
  vec3 f = p - vec3(-1.58, 1.35, -.75);
  d = near(d, vec2(box(f, vec3(.03, .34, .26), .01), ACCENT));
  d = near(d, vec2(box(f - vec3(.02, 0, 0), vec3(.02, .28, .2)), SKY));
  if (options.x < .5) {
    vec3 b = p - vec3(-.78, 0, -.1);
    d = near(d, vec2(box(b - vec3(0, .16, 0), vec3(.72, .13, 1.05), .04), WOOD));
    d = near(d, vec2(box(b - vec3(0, .5, -1.08), vec3(.74, .45, .05), .05), WOOD));
    d = near(d, vec2(box(b - vec3(0, .37, 0), vec3(.68, .13, 1.), .09), PALE));
    d = near(d,
        vec2(box(b - vec3(0, .41, .3 + .03 * sin(b.x * 9.)), vec3(.72, .14, .72), .1) -
                .012 * noise(b * 9.),
            ACCENT));
    d = near(d,
        vec2(min(box(b - vec3(-.32, .56, -.7), vec3(.27, .09, .18), .085),
                 box(b - vec3(.32, .56, -.7), vec3(.27, .09, .18), .085)),
            CLOTH));
    vec3 n = p - vec3(.25, .22, -1.2);
    d = near(d, vec2(box(n, vec3(.22, .22, .22), .03), WOOD));
    d = near(d, vec2(length(n - vec3(0, .42, 0)) - .15, LIGHT));
    d = near(d, vec2(rod(n, vec3(0, .2, 0), vec3(0, .3, 0), .04), PALE));
  } else if (options.x < 1.5) {
    vec3 b = p - vec3(.35, .72, -1.2);
    d = near(d, vec2(box(b, vec3(.95, .035, .38), .02), WOOD));
    vec3 l = vec3(abs(b.x) - .86, b.y + .36, abs(b.z) - .3);
    d = near(d, vec2(box(l, vec3(.035, .35, .035), .01), WOOD));
    d = near(d, vec2(box(b - vec3(.0, .36, -.18), vec3(.42, .25, .025), .02), BOOK));
    d = near(d, vec2(box(b - vec3(0, .36, -.15), vec3(.39, .22, .01)), LIGHT));
    d = near(d, vec2(rod(b, vec3(0, .03, -.18), vec3(0, .15, -.18), .035), PALE));
    d = near(d, vec2(box(b - vec3(0, .05, .14), vec3(.28, .015, .09), .01), PALE));
    d = near(d, vec2(disc((b - vec3(.62, .1, .05)).xzy, .06, .07, .02), ACCENT));
    vec3 c = p - vec3(.35, .46, -.35);
    d = near(d, vec2(box(c, vec3(.26, .06, .26), .05), ACCENT));
    d = near(d, vec2(box(c - vec3(0, .42, .24), vec3(.25, .32, .05), .05), ACCENT));
    d = near(d,
        vec2(min(rod(c, vec3(0), vec3(0, -.38, 0), .035),
                 disc((c + vec3(0, .42, 0)).xzy, .25, .025, .02)),
            PALE));
    vec3 g = p - vec3(-1.15, .35, .75);
    d = near(d, vec2(box(g, vec3(.36, .3, .6), .12), CLOTH));
    d = near(d, vec2(box(g - vec3(-.28, .3, 0), vec3(.13, .42, .62), .1), CLOTH));
    d = near(d, vec2(box(g - vec3(.05, .42, .2), vec3(.2, .2, .06), .05), ACCENT));
  } else {
    vec3 b = p - vec3(.1, .34, .1);
    d = near(d, vec2(disc(b.xzy, .62, .035, .02), WOOD));
    d = near(d, vec2(disc((b + vec3(0, .17, 0)).xzy, .12, .16, .02), WOOD));
    vec3 t = b - vec3(0, .13, 0);
    d = near(d,
        vec2(blend(length(t * vec3(1, 1.15, 1)) - .13,
                 rod(t, vec3(.1, 0, 0), vec3(.22, .09, 0), .025), .04),
            ACCENT));
    d = near(d, vec2(ring(t + vec3(.14, 0, 0), .07, .016), ACCENT));
    for (int i = 0; i < 4; i++) {
      float a = float(i) * 1.57 + .4;
      vec3 q = b - vec3(cos(a) * .42, .07, sin(a) * .42);
      d = near(d, vec2(disc(q.xzy, .06, .045, .02), PALE));
      q = p - vec3(.1 + cos(a) * .98, .1, .1 + sin(a) * .98);
      d = near(d, vec2(box(q, vec3(.27, .1, .27), .09), i % 2 == 0 ? ACCENT : CLOTH));
    }
    d = near(d, vec2(length((p - vec3(.1, 1.6, .1)) * vec3(1, 1.35, 1)) - .3, LIGHT));
    d = near(d, vec2(rod(p, vec3(.1, 1.8, .1), vec3(.1, 2.5, .1), .008), BOOK));
    vec3 c = p - vec3(-1.3, .45, -.9);
    d = near(d, vec2(box(c, vec3(.3, .45, .5), .04), WOOD));
    d = near(d, vec2(disc((c - vec3(0, .55, .1)).xzy, .12, .1, .05), PALE));
  }
  for (int i = 0; i < 3; i++) {
    if (float(i) >= options.z) break;
    vec3 at = i == 0 ? vec3(1.35, 0, -1.3) : i == 1 ? vec3(-1.35, 0, 1.38) : vec3(.8, .88, -1.58);
    float s = i == 2 ? .45 : 1.1;
    vec2 q = plant((p - at) / s, seed + float(i));
    d = near(d, vec2(q.x * s, q.y));
  }
  return d;
}
float body(vec3 p) { return scene(p).x; }
vec3 stuff(float m, vec3 p) {
  vec3 top = linear(colours[0]), far = linear(colours[1]), lit = linear(colours[2]),
       ground = linear(colours[3]), accent = linear(colours[4]);
  if (m == WALL) return mix(far, lit, .25) * .75;
  if (m == FLOOR)
    return mix(vec3(.34, .2, .12), ground, .35) *
        (.75 + .3 * hash(floor(p.z * 5.)) + .12 * noise(vec2(p.x * 3., p.z * 30.))) *
        smoothstep(.0, .03, abs(fract(p.z * 5.) - .5) * -1. + .5);
  if (m == WOOD)
    return mix(vec3(.42, .25, .14), ground, .25) * (.85 + .3 * noise(p * vec3(3, 20, 20)));
  if (m == CLOTH)
    return mix(top, vec3(.75), .35) * (.9 + .12 * sin(length(p.xz - vec2(.3, .35)) * 42.));
  if (m == ACCENT) return accent * .85;
  if (m == LEAF) return mix(vec3(.08, .3, .12), accent * .4, .15) * (.7 + .6 * hash(floor(p * 4.)));
  if (m == BOOK)
    return mix(mix(accent, top, hash(floor((p.x + p.z) * 13.3))), vec3(.7, .5, .3),
        hash(floor((p.x + p.z) * 13.3) + 3.));
  return vec3(.78, .74, .7);
}
vec3 picture(vec2 p) {
  vec3 f = normalize(vec3(-1, -.82, -1)), r = normalize(cross(f, vec3(0, 1, 0))), u = cross(r, f);
  vec3 from = vec3(0, .78, 0) - f * 7. + r * p.x * 2.62 + u * (p.y * 2.62 + .1);
  float t = 2.;
  vec2 hit = vec2(9, 0), at = p * 1.2;
  for (int i = 0; i < 110; i++) {
    hit = scene(from + f * t);
    if (hit.x < .0015 || t > 12.) break;
    t += hit.x * .85;
  }
  float night = options.y;
  vec3 ground = mix(linear(colours[1]) * .9, linear(colours[0]), smoothstep(-1.4, 1.4, p.y)) *
      mix(.95, .28, night);
  ground += linear(colours[2]) * .12 * exp(-length(p) * 1.4);
  if (t > 12.) return film(ground * 1.1);
  vec3 q = from + f * t, n = FACING(body, q, .003), sun = normalize(vec3(.75, 1.5, .95)),
       lamp = options.x < .5 ? vec3(.25, .68, -1.0)
      : options.x < 1.5      ? vec3(.35, 1.1, -.9)
                             : vec3(.1, 1.25, .1);
  if (hit.y == LIGHT)
    return film(mix(linear(colours[2]), vec3(1, .8, .55), .5) * mix(1.3, 2.3, night));
  if (hit.y == SKY)
    return film(
        mix(linear(colours[1]), linear(colours[0]), smoothstep(.9, 1.9, q.y + .2 * noise(q * 5.))) *
            mix(1.5, .8, night) +
        stars(q.xy * 2.) * night);
  float shade = 1., glow = 1., open = 0.;
  vec3 l = lamp - q;
  float far = length(l);
  l /= far;
  for (float s = .04; s < 2.5; s *= 1.4)
    shade = min(shade, clamp(7. * body(q + n * .01 + sun * s) / s, 0., 1.));
  for (float s = .04; s < far - .25; s *= 1.45)
    glow = min(glow, clamp(.15 + 7. * body(q + n * .01 + l * s) / s, 0., 1.));
  for (float s = 1.; s < 6.; s++) open += body(q + n * s * .07) / (s * .07) * .2;
  open = clamp(open, 0., 1.);
  open *= open;
  vec3 c = stuff(hit.y, q), sky = mix(linear(colours[1]), vec3(1), .45), warm = vec3(1, .62, .3);
  vec3 light = sky * (.5 + .3 * n.y) * open * mix(1., .2, night) +
      mix(linear(colours[2]), vec3(1, .95, .85), .5) * max(dot(n, sun), 0.) * shade *
          mix(1.5, .1, night) +
      linear(colours[0]) * .2 * open;
  light += mix(warm, linear(colours[2]), .3) * (max(dot(n, l), 0.) * glow + .12 * open) /
      (.25 + far * far) * mix(.25, 2.1, night);
  return film(c * light * 1.25);
}
