// Above a sea of clouds. options: x = cover, y = height of the sun, z 1 = floating islands
vec3 sun;
float density(vec3 p, int octaves) {
  p.x += .35 * sin(6.28 * phase);
  float shape = fbm(p * .55 + seed * 3.1, octaves);
  float tower = 2.1 * pow(noise(p.xz * .3 + seed), 1.6);
  return clamp(
      (shape - .56 + options.x * .25 + tower * .35 - max(p.y, 0.) * .42 - max(-p.y - 1.5, 0.)) *
          3.2,
      0., 1.);
}
float island(vec3 p) {
  float d = 99.;
  for (int i = 0; i < 3; i++) {
    float k = float(i);
    vec3 q = p -
        vec3(mix(-2.6, 2.6, hash(seed + k)), 1.2 + 1.3 * hash(seed + k * 2. + 9.), 5. + k * 2.6);
    float r = .6 + .55 * hash(seed + k * 5.);
    float below =
        max(length(q.xz) - r * clamp(1. + q.y / (r * 1.9), 0., 1.), q.y - .12 * noise(q.xz * 4.)) *
        .6;
    d = min(d, below - .12 * noise(q * 4.));
  }
  return d;
}
vec3 sky(vec3 d) {
  float near = max(dot(d, sun), 0.);
  vec3 c = mix(linear(colours[1]), linear(colours[0]), smoothstep(-.05, .55, d.y));
  c += stars(d.xy / d.z * 1.6) * (1. - smoothstep(.0, .25, dot(linear(colours[0]), vec3(.33)))) *
      smoothstep(.1, .5, d.y) * .9;
  return c +
      linear(colours[2]) *
      (.35 * pow(near, 10.) + .7 * pow(near, 90.) + 5. * smoothstep(.9982, .9987, near));
}
vec3 picture(vec2 p) {
  sun = normalize(vec3(mix(-.5, .5, hash(seed)), options.y, 1.5));
  vec3 from = vec3(0, 1.6, seed), d = normalize(vec3(p.x, p.y - .18, 1.5));
  vec3 c = sky(d);
  float wall = 1e4;
  if (options.z > .5) {
    float t = 3.;
    for (int i = 0; i < 80; i++) {
      float gap = island(from - vec3(0, 0, seed) + d * t);
      if (gap < .004 || t > 20.) break;
      t += gap * .8;
    }
    if (t < 20.) {
      wall = t;
      vec3 q = from - vec3(0, 0, seed) + d * t;
      vec3 n = FACING(island, q, .02);
      vec3 stuff = mix(linear(colours[3]) * (.6 + .6 * noise(q * vec3(9, 3, 9))),
          linear(colours[4]) * (.5 + noise(q * 22.)), smoothstep(.35, .7, n.y));
      c = stuff *
          (linear(colours[0]) * (.5 + .5 * n.y) +
              linear(colours[2]) *
                  (1.2 * max(dot(n, normalize(vec3(sun.x * 2., .7, -.6))), 0.) +
                      .5 * pow(1. + dot(n, d), 2.)) +
              .12);
      c = mix(c, linear(colours[1]), 1. - exp(-t * .05));
    }
  }
  float t = .6 + .35 * hash(p * 431.), clear = 1.;
  vec3 sum = vec3(0);
  for (int i = 0; i < 90; i++) {
    vec3 q = from + d * t;
    if (clear < .02 || t > wall || (q.y > 3.2 && d.y > 0.)) break;
    float thick = density(q, 5);
    if (thick > .01) {
      float shade = density(q + sun * .35, 3) + density(q + vec3(0, .7, 0), 2) * .6;
      float near = max(dot(d, sun), 0.);
      vec3 lit = mix(linear(colours[3]), linear(colours[1]), exp(-shade * 1.5) * .55) +
          linear(colours[2]) * exp(-shade * 2.2) * (.55 + .9 * pow(near, 8.));
      lit = mix(lit, sky(normalize(vec3(d.x, .04, d.z))), 1. - exp(-t * .014));
      float a = 1. - exp(-thick * .9 * (.12 + t * .03) * 6.);
      sum += clear * a * lit;
      clear *= 1. - a;
    }
    t += .1 + t * .028;
  }
  c = sum + c * clear;
  return film(c * c * .3 + c * .6);
}
