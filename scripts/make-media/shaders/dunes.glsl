// Desert. options: x = height of the sun, y 1 = planet in the sky, z 1 = monoliths, w = length of the dunes
vec3 sun;
float dune(vec2 p, int detail) {
  p += seed * 5.7;
  vec2 q = p * vec2(.16, .1 + .05 * options.w);
  q.x += .9 * noise(p * .11);
  float h = 0., a = 1.;
  for (int i = 0; i < 3; i++) {
    float x = noise(q + float(i) * 7.);
    x = 1. - abs(2. * x - 1.);
    h += a * x * x * (1.6 - .6 * x);
    q = turn(.35) * q * 2.1;
    a *= .27;
  }
  h *= 2.1;
  if (detail > 0) {
    float bend = noise(p * .9) * 5.;
    h += .012 * sin(p.x * 19. + bend + 3. * noise(p * 2.2)) + .03 * noise(p * 1.7);
  }
  return h;
}
float slab(vec3 p) {
  float d = 99.;
  for (int i = 0; i < 3; i++) {
    float k = float(i);
    vec3 q = p - vec3(mix(-3.5, 3.5, hash(seed + k * 3.1)), 1.5, 9. + k * 5.);
    q.xz = turn(hash(seed + k) * 2.) * q.xz;
    q.xy = turn((hash(k + seed * 2.) - .5) * .3) * q.xy;
    vec3 b = abs(q) - vec3(.45, 2.2 + 1.6 * hash(seed + k * 7.), .22);
    d = min(d, length(max(b, 0.)) + min(max(b.x, max(b.y, b.z)), 0.));
  }
  return d;
}
vec3 sky(vec3 d) {
  vec3 c = mix(linear(colours[1]), linear(colours[0]), 1. - exp(-max(d.y, 0.) * 3.2));
  float night = 1. - smoothstep(.0, .2, dot(linear(colours[0]), vec3(.33)));
  c += stars(d.xy / d.z * 1.5) * night * smoothstep(.05, .4, d.y);
  float near = max(dot(d, sun), 0.);
  c += linear(colours[2]) *
      (.3 * pow(near, 8.) + .6 * pow(near, 120.) + 4. * smoothstep(.9985, .9989, near));
  if (options.y > .5) {
    vec2 q = d.xy / d.z - vec2(hash(seed) > .5 ? .42 : -.42, .62),
         s = normalize(vec2(sun.x > 0. ? .8 : -.8, -.6));
    float r = .4, l = length(q);
    if (l < r) {
      vec3 n = vec3(q, sqrt(r * r - l * l)) / r;
      float bands = fbm(vec2(n.y * 5. + .5 * fbm(n.xy * 3. + seed, 4), seed), 5);
      float lit = clamp(dot(n, normalize(vec3(s, .35))) * 1.3, 0., 1.);
      c += mix(linear(colours[4]), linear(colours[2]), bands) * lit * .75 *
          smoothstep(r, r - .01, l);
    }
    vec2 ring = turn(.45) * q;
    ring.y *= 4.2;
    float at = length(ring);
    if (l > r || ring.y < 0.)
      c += linear(colours[2]) * .3 * smoothstep(.52, .56, at) * smoothstep(.82, .76, at) *
          (.4 + .6 * noise(vec2(at * 60., 1.)));
  }
  return c;
}
vec3 picture(vec2 p) {
  sun = normalize(vec3(hash(seed + 1.) > .5 ? .75 : -.75, options.x, .9));
  vec3 from = vec3(0, 0, 0), d = normalize(vec3(p.x, p.y - .12, 1.7));
  from.y = max(dune(vec2(0), 0), max(dune(vec2(0, 1.5), 0), dune(vec2(0, 3), 0))) + 1.1;
  float t = .1, hit = 0.;
  for (int i = 0; i < 170; i++) {
    vec3 q = from + d * t;
    float sand = (q.y - dune(q.xz, 0)) * .5,
          stone = options.z > .5 ? slab(q - vec3(0, from.y - 2., 0)) : 99.;
    float gap = min(sand, stone);
    if (gap < .0015 * t) {
      hit = stone < sand ? 2. : 1.;
      break;
    }
    t += gap;
    if (t > 90.) break;
  }
  vec3 air = sky(normalize(vec3(d.x, max(d.y, .02), d.z)));
  if (hit < .5) return film(sky(d));
  vec3 q = from + d * t, n, c;
  if (hit < 1.5) {
    vec2 e = vec2(.004 + .0015 * t, 0);
    int fine = t < 40. ? 1 : 0;
    n = normalize(vec3(dune(q.xz - e, fine) - dune(q.xz + e, fine), 2. * e.x,
        dune(q.xz - e.yx, fine) - dune(q.xz + e.yx, fine)));
    c = linear(colours[3]) * (.92 + .16 * noise(q.xz * 40.));
  } else {
    vec3 s = q - vec3(0, from.y - 2., 0);
    n = FACING(slab, s, .01);
    c = linear(colours[4]) * .3;
  }
  float lit = max(dot(n, sun), 0.), shade = 1.;
  for (float s = .15; s < 9.; s *= 1.35) {
    vec3 r = q + sun * s;
    shade = min(shade, clamp(.5 + 5. * (r.y - dune(r.xz, 0)) / s, 0., 1.));
    if (options.z > .5)
      shade = min(shade, clamp(8. * slab(r - vec3(0, from.y - 2., 0)) / s, 0., 1.));
  }
  c *= linear(colours[2]) * lit * shade * 2.6 + linear(colours[0]) * (.35 + .35 * n.y) +
      linear(colours[1]) * .18;
  c = mix(c, air, 1. - exp(-t * t * .0007));
  return film(c * 1.1);
}
