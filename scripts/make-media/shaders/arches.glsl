// Quiet buildings that nobody built: arches, stairs and spheres over still water. options: x = layout, y = height of the sun, z = size of the moon
float arcade(vec3 p, float count) {
  float cell = clamp(floor(p.x / 1.5 + .5), -count, count);
  vec3 q = p - vec3(cell * 1.5, 0, 0);
  float wall = box(p - vec3(0, 1.3, 0), vec3(.75 + 1.5 * count, 1.3, .34), .02),
        hole =
            max(min(length(vec2(q.x, q.y - 1.3)) - .5, max(abs(q.x) - .5, q.y - 1.3)), -2. - q.y);
  return max(wall, -hole);
}
float stairs(vec3 p, float steps) {
  float k = clamp(floor(p.z / .3), 0., steps - 1.), d = 9.;
  for (float i = -1.; i < 2.; i++) {
    float s = clamp(k + i, 0., steps - 1.);
    d = min(d,
        box(p - vec3(0, (s + 1.) * .11 - .5, (s + .5) * .3), vec3(.7, (s + 1.) * .11 + .5, .15)));
  }
  return d;
}
vec2 scene(vec3 p) {
  float which = floor(options.x + .5);
  vec2 d = vec2(9, 0);
  if (which < .5) {
    vec3 q = p - vec3(-1.4, 0, 5.4);
    q.xz = turn(.5) * q.xz;
    d = vec2(arcade(q, 2.), 1.);
    d = near(d, vec2(arcade(q - vec3(.6, 2.6, .1), 1.), 2.));
    d = near(d, vec2(stairs((p - vec3(1.7, 0, 3.2)), 9.), 2.));
    d = near(d, vec2(length(p - vec3(1.7, 1.62, 5.6)) - .55, 3.));
    d = near(d, vec2(length(p - vec3(-.6, .22, 2.6)) - .3, 3.));
  } else if (which < 1.5) {
    for (int i = 0; i < 5; i++) {
      float k = float(i);
      vec3 q = p - vec3(.25 * sin(k * 1.4 + seed), -.2, 3.2 + k * 1.5);
      float s = 1.25 + .16 * k;
      q /= s;
      float a = max(abs(length(vec2(q.x, max(q.y - .9, 0.))) - .95) - .14, abs(q.z) - .12);
      d = near(d, vec2(a * s * .9, i % 2 == 0 ? 1. : 2.));
    }
    d = near(d, vec2(length(p - vec3(0, 1.1 + .1 * sin(6.28 * phase), 6.4)) - .5, 3.));
  } else {
    for (int i = 0; i < 7; i++) {
      float k = float(i), h = .4 + 2.8 * hash(k + seed);
      vec3 q = p - vec3(-2.7 + .9 * k, 0, 4.6 + 2.2 * hash(k * 3. + seed));
      d = near(d,
          vec2(disc(q.xzy - vec3(0, 0, h * .5 - .3), .4, h * .5 + .3, .03), i % 2 == 0 ? 1. : 2.));
      if (hash(k + 9. + seed) > .35) d = near(d, vec2(length(q - vec3(0, h + .3, 0)) - .3, 3.));
    }
    vec3 q = p - vec3(.3, 0, 8.2);
    d = near(d, vec2(arcade(q * .8, 3.) / .8, 1.));
  }
  return d;
}
float body(vec3 p) { return scene(p).x; }
vec3 sky(vec3 d) {
  vec3 c = mix(linear(colours[1]), linear(colours[0]), smoothstep(-.05, .75, d.y));
  vec2 m = d.xy / d.z - vec2(mix(-.35, .45, hash(seed + 4.)), .52 + .3 * options.z);
  float r = .12 + .28 * options.z;
  c = mix(c, mix(linear(colours[2]), vec3(1), .3) * 1.05,
      smoothstep(r + .004, r - .004, length(m)) * .9);
  c += linear(colours[2]) * .12 * exp(-max(length(m) - r, 0.) * 5.);
  float cloud = fbm(vec2(d.x * 2.2 / d.z + seed + .1 * sin(6.28 * phase), d.y * 7.), 5);
  return mix(c, mix(linear(colours[2]), vec3(1), .3),
      smoothstep(.56, .72, cloud) * smoothstep(.9, .2, d.y) * .55);
}
vec3 surface(vec3 q, vec3 d, float m) {
  vec3 n = FACING(body, q, .002), sun = normalize(vec3(-.7, .35 + options.y, -.55));
  float shade = 1., open = 0.;
  for (float s = .03; s < 6.; s *= 1.35)
    shade = min(shade, clamp(11. * body(q + n * .008 + sun * s) / s, 0., 1.));
  for (float s = 1.; s < 5.; s++) open += body(q + n * s * .12) / (s * .12) * .25;
  open = clamp(open, 0., 1.);
  vec3 c = m < 1.5 ? mix(linear(colours[1]), vec3(.9), .18)
      : m < 2.5    ? mix(linear(colours[4]), vec3(.9), .22)
                   : mix(linear(colours[2]), linear(colours[4]), .12);
  c *= .95 + .08 * noise(q * 30.);
  vec3 light = mix(linear(colours[2]), vec3(1), .35) * 1.55 * max(dot(n, sun), 0.) * shade +
      mix(linear(colours[0]), linear(colours[1]), .5 - .5 * n.y) * .75 * open +
      linear(colours[1]) * .22 * open;
  c *= light;
  if (m > 2.5) c += sky(reflect(d, n)) * (.08 + .5 * pow(1. + dot(n, d), 4.));
  return c;
}
vec3 look(vec3 from, vec3 d, int steps) {
  float t = .05;
  vec2 hit = vec2(9, 0);
  for (int i = 0; i < 120; i++) {
    if (i >= steps) break;
    hit = scene(from + d * t);
    if (hit.x < .0008 * t || t > 22.) break;
    t += hit.x * .85;
  }
  return t > 22. || hit.x > .05
      ? sky(d)
      : mix(surface(from + d * t, d, hit.y), sky(vec3(d.x, .05, d.z)), 1. - exp(-t * t * .0018));
}
vec3 picture(vec2 p) {
  vec3 from = vec3(0, 1.25, -1.6), d = normalize(vec3(p.x, p.y + .04, 1.75));
  float water = from.y / -d.y;
  vec3 c = look(from, d, 120);
  if (d.y < 0.) {
    float t = .05;
    for (int i = 0; i < 100; i++) {
      float h = body(from + d * t);
      if (h < .0008 * t || t > water) break;
      t += h * .85;
    }
    if (t >= water) {
      vec3 q = from + d * water;
      float wave = .012 * sin(length(q.xz - vec2(-.6, 2.6)) * 16. - 6.28 * phase * 2.) *
              exp(-length(q.xz - vec2(-.6, 2.6)) * .7) +
          .01 * (noise(q.xz * vec2(2., 6.)) - .5);
      vec3 r = normalize(vec3(d.x + wave, -d.y, d.z + wave));
      float f = .25 + .75 * pow(1. + d.y, 3.);
      c = mix(mix(linear(colours[3]), linear(colours[0]), .5) * .7,
          look(q + vec3(0, .01, 0), r, 70), f);
    }
  }
  return film(c * 1.02);
}
