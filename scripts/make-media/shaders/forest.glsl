// Trees in mist with shafts of light. options: x = trunk width, y 1 = fireflies, z 1 = glowing mushrooms, w 1 = a path
vec3 picture(vec2 p) {
  vec2 lamp = vec2(mix(-.4, .4, hash(seed)), .55);
  float sway = sin(6.28 * phase);
  vec3 c = mix(colours[1], colours[0], smoothstep(-.2, 1.5, length(p - lamp)));
  c += colours[2] * exp(-length((p - lamp) * vec2(1., .8)) * 1.7) * .8;
  for (int i = 0; i < 8; i++) {
    float k = float(i) / 7., scale = mix(7., 1.35, pow(k, .8)),
          x = (p.x + sway * .02 * k) * scale + seed * 9. + float(i) * 13.7;
    float ground = mix(-.28, -1.35, k * k) + .12 * (fbm(vec2(x * .5, float(i)), 4) - .5) * (1. + k);
    vec3 tone = mix(mix(colours[1], colours[2], .25), colours[3] * .55, pow(k, .8));
    float cover = 0., bark = 0.;
    for (int m = -1; m <= 1; m++) {
      float cell = floor(x) + float(m), h = hash(vec2(cell, float(i) + seed));
      if (h < .25) continue;
      float lean = (hash(cell + 4.) - .5) * .35,
            at = cell + .5 + .5 * (hash(cell + 2.) - .5) + lean * (p.y - ground) * .4 +
          .05 * sin(p.y * 3. + cell);
      float r = (.07 + .1 * h) * mix(.8, 1.8, options.x) *
          (1. + .5 * exp(-(p.y - ground) * 5.) - .12 * p.y),
            dx = (x - at) / r;
      float trunk = smoothstep(
          1., .9, abs(dx + .25 * (noise(vec2(dx * 2., p.y * 9. * r * scale + cell)) - .5)));
      cover = max(cover, trunk * step(ground, p.y));
      if (trunk > .1)
        bark = dx * sign(lamp.x - p.x) * .5 + .4 * (noise(vec2(x * 30., p.y * 5.)) - .5);
      for (int b = 0; b < 5; b++) {
        float fb = float(b), at_y = ground + .35 + fb * .32 + .2 * hash(cell + fb),
              dir = hash(cell + fb * 3.) > .5 ? 1. : -1.;
        float out_ = (x - at) * dir,
              rise = p.y - at_y - out_ * .28 / scale * 2. - .06 * sin(out_ * 6. + cell) / scale;
        cover = max(cover,
            smoothstep(.035, .02, abs(rise) * scale * .7 + out_ * .022) * step(0., out_) *
                step(out_, .9));
      }
    }
    float leaf = fbm(vec2(x * 2.3, p.y * scale * 2.3 + float(i) * 5. + .1 * sway), 5),
          crown = smoothstep(mix(1.05, 1.5, k), mix(1.7, 2.2, k), p.y + leaf * 1.6);
    cover = max(cover, smoothstep(.45, .55, crown));
    float grass =
        ground + (.03 + .05 * k) * noise(vec2(x * 34., float(i))) * (1. + noise(vec2(x * 7., 2.)));
    float soil = smoothstep(grass + .004, grass - .004, p.y);
    if (options.w > .5) {
      float road = abs(p.x - .25 * sin(p.y * 2.5 + seed)) - .12 - .42 * clamp(-p.y - .15, 0., 1.);
      tone = mix(tone, mix(tone, colours[2], .45), soil * smoothstep(.06, -.06, road));
    }
    cover = max(cover, soil);
    c = mix(c, tone + bark * mix(.02, .14, k) * colours[2] + .05 * soil * leaf, cover);
    float haze = fbm(vec2(p.x * 1.6 + seed + sway * .1, p.y * 3. + float(i)), 5);
    c = mix(c, mix(colours[1], colours[2], .35),
        smoothstep(.35, .9, haze) * .42 * (1. - k) * smoothstep(.7, -.4, p.y));
    if (options.z > .5 && i > 4)
      for (int m = 0; m < 5; m++) {
        float km = float(m) + float(i) * 7.;
        vec2 at = vec2(mix(-1., 1., hash(km + seed)), ground + .02),
             q = (p - at) / (.05 + .09 * hash(km));
        float cap = max(length(q - vec2(0, .8)) - .75, .75 - q.y),
              stem = max(abs(q.x) - .14, abs(q.y - .3) - .5);
        c = mix(c, mix(colours[4], vec3(1), .25 + .3 * q.y),
            smoothstep(.05, -.05, min(cap, stem)) * .9);
        c += colours[4] * .3 * exp(-length(q - vec2(0, .8)) * 1.2);
      }
  }
  vec2 ray = p - lamp * vec2(2.6, 1.) - vec2(0, 2.1);
  float a = atan(ray.x, -ray.y);
  float shaft = pow(
      noise(vec2(a * 15. + seed + .3 * sway, 1.)) * .6 + noise(vec2(a * 41., 2. + .4 * sway)) * .4,
      2.2);
  c += colours[2] * shaft * .75 * smoothstep(4., 1.2, length(ray));
  if (options.y > .5)
    for (int i = 0; i < 38; i++) {
      float k = float(i);
      vec2 at = vec2(hash(k + seed), hash(k + seed + 40.)) * vec2(2., 2.2) - vec2(1., 1.4);
      at += .05 * vec2(sin(6.28 * (phase + hash(k))), cos(6.28 * (phase + hash(k + 1.))));
      float size = .006 + .012 * hash(k + 7.), d = length(p - at);
      c += mix(colours[4], vec3(1, 1, .8), .4) *
          (smoothstep(size, size * .4, d) + .35 * exp(-d / size * .6)) *
          (.55 + .45 * sin(6.28 * (phase * 2. + hash(k + 3.))));
    }
  c = c / (1. + .25 * c) * 1.18;
  return mix(vec3(dot(c, vec3(.3, .6, .1))), c, 1.12);
}
