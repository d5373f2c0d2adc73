// A world from orbit. options: x = size, y 1 = ring, z = 0 land and sea, 1 gas, 2 lava, w = side of the light
vec3 nebula(vec2 p) {
  vec2 q = p * .9 + seed * 3.;
  vec2 w = vec2(fbm(q, 5), fbm(q + 5.2, 5));
  float f = fbm(q + 2.2 * w, 6), g = fbm(q * 1.7 - 1.6 * w.yx + 9., 5);
  vec3 c = mix(linear(colours[0]) * .25, linear(colours[1]), smoothstep(.38, .8, f) * .9);
  c += linear(colours[4]) * pow(smoothstep(.4, .85, g), 2.) * .9;
  return c * (.35 + f) + stars(p * 1.2) + stars(p * 2.3 + 4.) * .6;
}
float relief(vec3 n) { return fbm(n * 2.1 + seed, 8) + .25 * fbm(n * 6. + seed * 2., 5); }
vec3 picture(vec2 p) {
  vec3 c = nebula(p);
  vec2 at = vec2(mix(-.25, .25, hash(seed)), mix(-.3, .15, hash(seed + 3.)));
  if (options.x > 1.) at.y = -options.x * .85;
  float r = options.x;
  vec2 q = p - at;
  float l = length(q);
  vec3 sun = normalize(vec3(options.w, .55, .42));
  c += linear(colours[2]) * exp(-length(p - at - normalize(sun.xy) * r * 1.02) * 3.2) * .35;
  vec3 hue = linear(colours[2]);
  if (l < r) {
    vec3 n = vec3(q, sqrt(r * r - l * l)) / r, m = n;
    m.xy = turn(.35) * m.xy;
    m.xz = turn(seed + 6.28 * phase) * m.xz;
    float day = smoothstep(-.08, .5, dot(n, sun));
    vec3 ground;
    float glow = 0.;
    if (options.z < .5) {
      float h = relief(m), slope = relief(m + vec3(sun.x, sun.y, 0) * .012) - h;
      float sea = smoothstep(.62, .6, h);
      ground = mix(mix(linear(colours[3]), linear(colours[2]) * .7, smoothstep(.62, .85, h)) *
              (1. - 14. * slope),
          linear(colours[1]) * .4, sea);
      ground = mix(ground, vec3(.85), smoothstep(.78, .9, abs(m.y) + .12 * (h - .5)));
      vec3 s = m * 2.6 + seed;
      float cloud = fbm(s + 1.4 * fbm(s, 4), 6);
      ground = mix(ground, vec3(.95), smoothstep(.55, .8, cloud) * .9);
      ground += sea * hue * pow(max(dot(reflect(-sun, n), vec3(0, 0, 1)), 0.), 18.) * .7;
      glow = smoothstep(.66, .72, h) * smoothstep(.62, .8, noise(m * 40.)) * (1. - day) * .8;
    } else if (options.z < 1.5) {
      float w = fbm(m * vec3(3, 9, 3) + seed, 5), b = fbm(vec2(m.y * 7. + 1.1 * w, seed), 5);
      float storm = length((m.xy - vec2(.2, -.25)) * vec2(1, 2.2));
      b += .25 * sin(storm * 30. + w * 5.) * exp(-storm * 9.);
      ground = mix(mix(linear(colours[3]), linear(colours[4]), smoothstep(.25, .5, b)),
          linear(colours[2]), smoothstep(.45, .75, b));
    } else {
      float h = relief(m), crack = abs(fbm(m * 3.5 + 2. * fbm(m * 2., 4) + seed, 6) - .5);
      ground = linear(colours[3]) * (.3 + h);
      glow = exp(-crack * 42.) * 2.2 + exp(-crack * 9.) * .22;
    }
    c = ground * (day * hue * 2.1 + .012) + glow * linear(colours[4]) * 1.6;
    c += linear(colours[1]) * 2.4 * pow(1. - n.z, 2.6) * (day + .06);
    c *= smoothstep(0., .006, r - l) * .96 + .04;
  } else
    c += linear(colours[1]) * 1.9 * exp(-(l - r) * 16. / r) *
        smoothstep(-.5, .8, dot(normalize(q), normalize(sun.xy)));
  if (options.y > .5) {
    vec2 ring = turn(.38 + hash(seed)) * q;
    ring.y *= 3.6;
    float e = length(ring) / r;
    if (l > r || ring.y < 0.) {
      float grain = .35 + .65 * fbm(vec2(e * 34., seed), 4),
            band = smoothstep(1.32, 1.4, e) * smoothstep(2.25, 2.1, e) *
          (1. - .85 * smoothstep(.05, .02, abs(e - 1.82)));
      float shadow = smoothstep(r * .9, r * 1.05,
          length(q + sun.xy * dot(-q, sun.xy) * step(dot(q, sun.xy), 0.)) +
              step(0., dot(q, sun.xy)) * 9.);
      c = mix(c, mix(linear(colours[2]), linear(colours[4]), .3) * (.12 + shadow) * grain,
          band * grain * .85);
    }
  }
  for (int i = 0; i < 2; i++) {
    float k = float(i);
    vec2 m = p - vec2(mix(-.8, .8, hash(seed + 11. + k)), mix(.45, 1., hash(seed + 21. + k)));
    float s = .04 + .06 * hash(seed + 31. + k);
    if (length(m) < s) {
      vec3 n = vec3(m, sqrt(s * s - dot(m, m))) / s;
      c = hue * max(dot(n, sun), 0.) * (.6 + .6 * fbm(n * 4. + k, 4));
    }
  }
  return film(c * 1.1);
}
