// Things on a table in window light. options: x = fruit, 1 cups and books, 2 shells and glass; y = 1 candle light; z = number
const float CLOTH = 1., WALL = 2., CLAY = 3., FRUIT = 4., STEM = 5., LEAF = 6., FLAME = 7.,
            PAPER = 8., GLAZE = 9.;
float vase(vec3 p, float k) {
  float r = .2 + .14 * sin(p.y * 3.1 + k) + .05 * sin(p.y * 7. + k * 2.);
  float d = max(length(p.xz) - r, abs(p.y - .62) - .62);
  return max(d, -max(length(p.xz) - r + .04, .2 - p.y)) * .7 - .012;
}
vec2 apple(vec3 p, float k) {
  float a = length(p.xz),
        d = length(vec3(p.x, p.y * 1.06 + .12 * exp(-a * 9.) * sign(p.y), p.z)) - .29 -
      .012 * cos(atan(p.x, p.z) * 5.) * p.y;
  vec2 h = vec2(d * .85, FRUIT + .1 * fract(k * .37));
  return near(h, vec2(rod(p, vec3(0, .2, 0), vec3(.05, .38, .02), .014), STEM));
}
vec2 pear(vec3 p, float k) {
  float d = blend(length(p) - .28, length(p - vec3(.02, .3, 0)) - .15, .25);
  return near(vec2(d * .9, FRUIT + .1 * fract(k * .73)),
      vec2(rod(p, vec3(.02, .42, 0), vec3(.08, .56, 0), .013), STEM));
}
vec2 twigs(vec3 p, float k) {
  vec2 d = vec2(9, 0);
  for (int i = 0; i < 5; i++) {
    float a = float(i) * 1.26 + k, tilt = .32 + .2 * hash(a);
    vec3 top = vec3(cos(a) * tilt, 1. + .5 * hash(a + 1.), sin(a) * tilt);
    d = near(d, vec2(rod(p, vec3(0, -.3, 0), top, .012), STEM));
    for (int j = 0; j < 4; j++) {
      float s = .5 + .16 * float(j);
      vec3 q = p - top * s;
      q.xz = turn(a + float(j) * 2.) * q.xz;
      q.xy = turn(.6) * q.xy;
      q.x -= .14;
      if (options.x > .5)
        d = near(d, vec2((length(q) - .055) * .9, FRUIT + .05));
      else
        d = near(d, vec2((length(q / vec3(.17, .02, .07)) - 1.) * .02, LEAF));
    }
  }
  return d;
}
vec2 scene(vec3 p) {
  vec2 d = vec2(p.y, CLOTH);
  d = near(d, vec2(2.4 - p.z, WALL));
  vec3 v = p - vec3(mix(-.55, .55, hash(seed)), 0, .55);
  d = near(d, vec2(vase(v, seed), CLAY));
  d = near(d, twigs(v - vec3(0, 1.15, 0), seed));
  float n = options.z;
  for (int i = 0; i < 6; i++) {
    if (float(i) >= n) break;
    float k = float(i) + seed * 7.;
    vec3 q = p -
        vec3(-1.05 + 2.1 * (float(i) + .5) / n + .1 * hash(k), .28,
            -.28 + .42 * hash(k + 2.) - .3 * mod(float(i), 2.));
    q.xz = turn(k) * q.xz;
    if (options.x < .5) {
      vec2 f = hash(k + 4.) > .45 ? apple(q, k) : pear(q, k);
      d = near(d, f);
    } else if (options.x < 1.5) {
      if (i % 2 == 0) {
        vec3 c = q + vec3(0, .1, 0);
        float r = .2 + .05 * c.y;
        d = near(d,
            vec2(max(max(length(c.xz) - r, abs(c.y) - .17),
                     -max(length(c.xz) - r + .03, -.12 - c.y)) *
                        .9 -
                    .008,
                GLAZE));
        d = near(d, vec2(ring(c - vec3(.24, 0, 0), .09, .02), GLAZE));
      } else
        for (int b = 0; b < 3; b++) {
          vec3 c = q + vec3(0, .22 - .11 * float(b), 0);
          c.xz = turn(hash(k + float(b)) * .7) * c.xz;
          d = near(
              d, vec2(box(c, vec3(.38, .045, .27), .012), b == 1 ? PAPER : FRUIT + .03 * float(b)));
        }
    } else {
      float s = length(q + vec3(0, .08, 0)) - .2;
      d = near(
          d, i % 2 == 0 ? vec2(s, GLAZE) : vec2((s + .02 * sin(atan(q.x, q.z) * 18.)) * .7, PAPER));
    }
  }
  if (options.y > .5) {
    vec3 c = p - vec3(.95, 0, .15);
    d = near(d, vec2(disc((c - vec3(0, .03, 0)).xzy, .22, .03, .02), CLAY));
    d = near(d, vec2(disc((c - vec3(0, .35, 0)).xzy, .075, .32, .02), PAPER));
    c.y -= .78;
    d = near(d, vec2((length(c * vec3(1, .45, 1)) - .035) * .8, FLAME));
  }
  return d;
}
float body(vec3 p) { return scene(p).x; }
vec3 picture(vec2 p) {
  vec3 from = vec3(0, 1.2, -4.6), d = normalize(vec3(p.x, p.y - .05, 2.55));
  float t = 2.;
  vec2 hit = vec2(9, 0);
  for (int i = 0; i < 130; i++) {
    hit = scene(from + d * t);
    if (hit.x < .0008 * t || t > 12.) break;
    t += hit.x * .85;
  }
  vec3 q = from + d * t, n = FACING(body, q, .0015), sun = normalize(vec3(-1.1, .95, -.75)),
       lamp = vec3(.95, .85, .0), top = linear(colours[0]), far = linear(colours[1]),
       lit = linear(colours[2]), ground = linear(colours[3]), accent = linear(colours[4]), c;
  float m = floor(hit.y), tone = fract(hit.y) * 10., night = options.y;
  if (hit.y == FLAME) return vec3(1, .93, .7);
  if (m == CLOTH)
    c = mix(lit, far, .3) * (.62 + .1 * noise(q.xz * vec2(90., 90.)) + .16 * noise(q.xz * 2.));
  else if (m == WALL)
    c = mix(top, far, .42) * (.5 + .35 * fbm(q.xy * 2. + seed, 5));
  else if (m == CLAY)
    c = mix(ground, far, .35) * (.8 + .25 * noise(q * vec3(3, 26, 3)));
  else if (m == FRUIT)
    c = mix(mix(accent, vec3(.75, .3, .05), tone), vec3(.55, .6, .12),
            smoothstep(.0, .4, noise(q * 3. + seed) - .45)) *
        (.85 + .3 * noise(q * vec3(30, 8, 30)));
  else if (m == STEM)
    c = vec3(.12, .07, .04);
  else if (m == LEAF)
    c = mix(vec3(.1, .25, .1), accent, .15);
  else if (m == PAPER)
    c = vec3(.75, .68, .58);
  else
    c = mix(accent, vec3(.8), .25);
  float shade = 1., glow = 1., open = 0.;
  vec3 l = lamp - q;
  float away = length(l);
  l /= away;
  for (float s = .02; s < 3.5; s *= 1.32)
    shade = min(shade, clamp(.5 + 4.5 * body(q + n * .008 + sun * s) / s, 0., 1.));
  shade = smoothstep(.15, 1., shade);
  for (float s = .03 + .02 * hash(p * 77.); s < away - .45; s *= 1.3)
    glow = min(glow, clamp(.2 + 4. * body(q + n * .01 + l * s) / s, 0., 1.));
  for (float s = 1.; s < 6.; s++) open += body(q + n * s * .06) / (s * .06) * .2;
  open = clamp(open, 0., 1.);
  vec2 w = q.xy + sun.xy / sun.z * (-2. - q.z);
  float pane = smoothstep(.02, .09, abs(fract(w.x * .42 + .2) - .5)) *
      smoothstep(.02, .09, abs(fract(w.y * .36) - .5)),
        leafy = smoothstep(.3, .62, fbm(w * 1.3 + seed + .05 * sin(6.28 * phase), 3));
  float beam = mix(.28, 1., pane) * mix(.3, 1., leafy);
  vec3 r = reflect(d, n);
  float gloss = m == FRUIT || m == GLAZE || m == CLAY ? 1. : 0.;
  vec3 light = mix(lit, vec3(1, .93, .82), .55) * max(dot(n, sun), 0.) * shade * beam *
          mix(2.5, .12, night) +
      mix(far, vec3(.6, .7, .9), .4) * (.32 + .14 * n.y) * open * mix(1., .25, night) +
      vec3(1, .55, .22) * max(dot(n, l), 0.) * glow / (.2 + away * away) * 2.6 * night;
  c = c * light +
      gloss *
          (pow(max(dot(r, sun), 0.), 42.) * shade * beam * .5 * (1. - night) +
              vec3(1, .7, .4) * pow(max(dot(r, l), 0.), 30.) * glow * night * .6 +
              .16 * far * pow(1. + dot(n, d), 4.));
  vec2 halo = p - vec2(0, .05) - 2.55 * (lamp - from).xy / (lamp - from).z;
  c += night * vec3(1, .5, .2) * .05 / (.05 + dot(halo, halo) * 3.);
  return film(c * 1.2);
}
