// Ridges in mist. options: x 1 = lake, y 1 = pines, z 1 = aurora, w = height of the sun or moon
float ridge(float x, float i) {
  float sum = 0., a = .5;
  x += seed * 7.3 + i * 31.7;
  for (int k = 0; k < 7; k++) {
    sum += a * (1. - abs(2. * noise(vec2(x, i * 3.1 + seed)) - 1.));
    x = x * 2.07 + 5.3;
    a *= .46;
  }
  return sum;
}

float pines(float x, float y, float i) {
  float cover = 0.;
  for (int k = 0; k < 2; k++) {
    float cell = floor(x), f = fract(x) - .5, tall = .5 + 1.1 * hash(vec2(cell, i + float(k)));
    float wide = (tall - y) * .2 * (.65 + .5 * fract((tall - y) * 6.));
    cover = max(cover, step(abs(f - .2 * (hash(cell + i) - .5)), wide) * step(y, tall));
    x = x * 1.37 + 8.7;
  }
  return cover;
}

vec3 sky(vec2 p) {
  float up = clamp((p.y + .25) / 1.5, 0., 1.);
  vec3 c = mix(colours[1], colours[0], pow(up, .7));
  vec2 sun = vec2(mix(-.6, .6, hash(seed + 2.)), options.w);
  float d = length(p - sun), r = mix(.09, .24, hash(seed + 4.));
  float dark = 1. - dot(colours[0], vec3(.33));
  c += stars(p) * smoothstep(.55, .9, dark) * up * 1.2;
  if (options.z > .5) {
    for (int i = 0; i < 3; i++) {
      float k = float(i),
            x = p.x * 1.2 + .5 * sin(p.y * 1.3 + k * 2. + seed) + .1 * sin(6.28 * phase + k);
      float hem = .05 + .35 * k + .35 * noise(vec2(x * 1.7 + seed, k));
      float h = p.y - hem, rays = .35 + .65 * noise(vec2(x * 16. + 2. * sin(6.28 * phase), k + 3.));
      float fold = pow(noise(vec2(x * 2.2 + k * 4., seed)), 1.5);
      c += mix(colours[4], colours[2], clamp(h * 1.1, 0., 1.)) * smoothstep(0., .16, h) *
          exp(-h * 3.2) * rays * fold * 1.1;
    }
  }
  c += colours[2] * (.55 * exp(-d * 2.6) + .25 * exp(-d * 9.));
  float moon = smoothstep(r + .004, r - .004, d);
  c = mix(c, mix(colours[2], vec3(1), .55) * (.93 + .07 * noise((p - sun) * 14.)), moon);
  float cloud = smoothstep(
      .48, .85, fbm(vec2(p.x * 1.1 + seed, p.y * 4.5) + vec2(.25 * sin(6.28 * phase), 0), 6));
  return mix(c, mix(colours[1], colours[2], .55), cloud * .5 * smoothstep(1.6, .1, p.y));
}

vec3 land(vec2 p) {
  vec3 c = sky(p);
  for (int i = 0; i < 7; i++) {
    float k = float(i) / 6.;
    float base = mix(.18, -1.25, pow(k, 1.25)), high = mix(.62, .42, k);
    float drift = .06 * k * sin(6.28 * phase);
    float top = base + high * (ridge((p.x + drift) * mix(.9, 1.3, k), float(i)) - .35);
    float y = p.y;
    if (options.y > .5 && i > 2) {
      float s = mix(26., 7., (k - .5) * 2.);
      top += pines((p.x + drift) * s, (y - top) * s * .62, float(i)) > .5 ? 99. : 0.;
    }
    if (y < top) {
      vec3 far = mix(colours[1], colours[2], .22), near = mix(colours[3], colours[0] * .5, .25);
      vec3 rock = mix(far, near, pow(k, .75) * .9 + .1);
      float depth = clamp(top > 50. ? 0. : top - y, 0., 2.);
      float slope = fbm(vec2((p.x + drift) * 7. + depth * 5., depth * 6. + float(i) * 5.), 5) - .5;
      if (i < 4) rock += slope * mix(.5, .16, k) * mix(colours[2], vec3(1), .3) * exp(-depth * 2.5);
      float mist = smoothstep(.05, .62,
          depth + .3 * fbm(vec2(p.x * 1.6 + seed + drift * 3., float(i) + y * 3.), 4) - .1);
      c = mix(rock, mix(colours[1], colours[2], .3), mist * mix(.85, .25, k));
    }
  }
  return c;
}

vec3 picture(vec2 p) {
  float shore = -.42;
  if (options.x < .5 || p.y > shore) return land(p);
  float depth = shore - p.y;
  float wave =
      (noise(vec2(p.x * 5., depth * 60. / (depth + .35)) + vec2(sin(6.28 * phase), 0.)) - .5) *
      (.015 + .05 * depth);
  vec3 c = land(vec2(p.x + wave * .4, shore + depth * .9 + wave));
  return mix(c * .82, colours[0] * .6, clamp(depth * .45, 0., .7));
}
