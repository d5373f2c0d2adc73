// Below the surface. options: x = number of jellyfish, y 1 = fish, z 1 = sea plants, w = sunken ruins
float arch(vec2 q) {
  float r = length(q - vec2(0, .55));
  return min(max(abs(r - .42) - .09, .55 - q.y), max(abs(abs(q.x) - .42) - .09, abs(q.y) - .55));
}
vec3 picture(vec2 p) {
  float up = clamp(p.y * .4 + .5, 0., 1.), turn_ = 6.28 * phase;
  vec3 c = mix(colours[3] * .45, mix(colours[0], colours[1], up * up), smoothstep(-.1, .8, up));
  vec2 top = p - vec2(mix(-.5, .5, hash(seed)), 2.1);
  float a = atan(top.x, -top.y);
  float ray = noise(vec2(a * 11. + .7 * sin(turn_), seed)) *
      noise(vec2(a * 26. - .6 * sin(turn_), seed + 3.));
  c += colours[2] * pow(ray, 1.3) * 1.1 * smoothstep(3.3, .6, length(top));
  c += colours[2] * .5 * exp(-length(top) * 1.1);
  if (options.w > .5)
    for (int i = 0; i < 4; i++) {
      float k = float(i);
      vec2 q =
          (p - vec2(mix(-.95, .8, hash(seed + k * 2.3)), -1.05)) / mix(.85, 1.5, hash(k + seed));
      q += .03 * vec2(noise(q * 9.), noise(q * 11.));
      c = mix(c, mix(colours[0], colours[3], .3 + .18 * k) * (.5 + .35 * noise(q * 14.) + .2 * q.y),
          smoothstep(.01, -.01, arch(q)) * .9);
    }
  for (int i = 0; i < 4; i++) {
    float k = float(i) / 3., x = p.x * mix(1.5, .8, k) + seed * 5. + k * 9.,
          bed = mix(-.62, -1.25, k) + .28 * fbm(vec2(x * 1.5, k * 7.), 5);
    vec3 sand = mix(mix(colours[0], colours[1], .35), colours[3] * .35, k);
    float depth = bed - p.y;
    vec2 w = vec2(x * 5., depth * 16. / (depth + .3));
    float caustic =
        pow(1. - abs(2. * noise(w + vec2(noise(w * 1.7 + sin(turn_)), .8 * cos(turn_))) - 1.), 7.);
    if (options.z > .5)
      for (int m = -1; m < 2; m++) {
        float cell = floor(x * 9.) + float(m), h = hash(vec2(cell, k + seed));
        if (h < .35) continue;
        float y = p.y - bed, tall = .2 + .75 * h * h * (.5 + k),
              bend = .05 * sin(y * 7. + cell + turn_) * y * 3.;
        float wide = .012 * (1. - y / tall) * (1. + .9 * abs(sin(y * 42. + cell))) + .004;
        vec3 leaf = mix(sand, mix(colours[4], colours[3], hash(cell)) * (.35 + y), .25 + .6 * k);
        c = mix(c, leaf,
            smoothstep(wide, wide * .5, abs((x - (cell + .5) / 9.) - bend)) * step(0., y) *
                step(y, tall));
      }
    c = mix(c, sand + colours[2] * caustic * .2 * (1. - .5 * k), smoothstep(0., .01, depth));
  }
  if (options.y > .5)
    for (int i = 0; i < 34; i++) {
      float k = float(i), school = floor(k / 17.);
      vec2 at = vec2(mix(-.5, .5, hash(school + seed)), mix(-.1, .7, hash(school + seed + 5.)));
      at += (vec2(hash(k), hash(k + 9.)) - .5) * vec2(1.1, .55) +
          .03 * vec2(sin(turn_ + k), cos(turn_ + k * 2.));
      vec2 q = (p - at) / (.035 + .03 * hash(k + 2.));
      q.x *= school < .5 ? 1. : -1.;
      q.y += .12 * sin(q.x * 2.5 + turn_ * 3. + k);
      float body = length(q * vec2(.8, 2.1)) - .8,
            tail = max(abs(q.y) - .5 * (-q.x - .8), abs(q.x + 1.25) - .35);
      c = mix(c,
          mix(colours[0] * .4, colours[4], .35 + .5 * smoothstep(-.4, .4, q.y) * hash(k + 4.)),
          smoothstep(.08, -.08, min(body, tail)) * .9);
    }
  for (int i = 0; i < 7; i++) {
    if (float(i) >= options.x) break;
    float k = float(i) + seed * 3., s = i == 0 ? .34 : .1 + .14 * hash(k + 1.),
          beat = sin(turn_ + k * 2.);
    vec2 at = vec2(mix(-.62, .62, hash(k + 5.)), mix(-.2, .95, hash(k + 8.)));
    if (i == 0) at = vec2(.25 * (hash(seed) - .5), .25);
    vec2 q = turn(.35 * (hash(k) - .5)) * (p - at - vec2(0, .02 * beat)) / s;
    q.x /= 1. + .07 * beat;
    float dome = length(q * vec2(1., 1.25)),
          bell = max(dome - 1., -q.y - .12 - .06 * cos(q.x * 16.));
    float edge = smoothstep(.16, 0., abs(bell)) + .35 * smoothstep(.0, -.9, bell),
          inner = exp(-length((q - vec2(0, .25)) * vec2(1.6, 2.4)) * 2.2);
    float ribs = .55 + .45 * cos(atan(q.x, q.y + 1.2) * 26.);
    c += mix(colours[4], vec3(1), .25) *
        (smoothstep(.03, -.03, bell) * (edge * .55 * ribs + inner * .9) +
            .16 * exp(-max(bell, 0.) * 4.)) *
        .95;
    for (int m = 0; m < 9; m++) {
      float x0 = (float(m) / 8. - .5) * 1.6, y = -.1 - q.y;
      if (y < 0.) continue;
      float tall = 1.6 + 1.8 * hash(float(m) + k),
            x = x0 * (1. - .1 * y) + .13 * y * sin(y * 3.2 - turn_ + float(m) * .8 + k);
      float thick = m > 2 && m < 6 ? .055 + .05 * abs(sin(y * 13. + float(m))) : .012;
      c += mix(colours[4], colours[2], .35) * smoothstep(thick, 0., abs(q.x - x)) *
          smoothstep(tall, 0., y) * .6;
    }
  }
  for (int i = 0; i < 26; i++) {
    float k = float(i);
    vec2 at = vec2(mix(-1., 1., hash(k + seed * 2.)) + .03 * sin(turn_ + k),
        mix(-1.8, 1.8, fract(hash(k + 17.) + phase)));
    float r = .006 + .018 * hash(k + 3.) * hash(k + 4.), d = length(p - at);
    c += vec3(.8, .95, 1) * (.4 * smoothstep(r * .35, 0., abs(d - r)) + .08 * smoothstep(r, 0., d));
  }
  c = c / (1. + .3 * c) * 1.25;
  return mix(vec3(dot(c, vec3(.3, .6, .1))), c, 1.1);
}
