// The mark drawn by light. Fades to black at the edge, so that the square is not seen on the page.
const vec2 stroke_[5] =
    vec2[5](vec2(-.36, -.34), vec2(-.36, .34), vec2(0, -.06), vec2(.36, .34), vec2(.36, -.34));
float reach(vec2 p) {
  float d = 9.;
  for (int i = 0; i < 4; i++) {
    vec2 a = stroke_[i], l = stroke_[i + 1] - a;
    d = min(d, length(p - a - l * clamp(dot(p - a, l) / dot(l, l), 0., 1.)));
  }
  return d;
}
vec2 place(float s) { // from 0 to 1 along the mark
  float upright = .68, slope = .538, at = clamp(s, 0., 1.) * 2. * (upright + slope);
  for (int i = 0; i < 4; i++) {
    float l = i == 0 || i == 3 ? upright : slope;
    if (at <= l + .001) return mix(stroke_[i], stroke_[i + 1], at / l);
    at -= l;
  }
  return stroke_[4];
}
vec3 tone(float x) { return mix(vec3(1., .16, .55), vec3(.42, .25, 1.), clamp(x, 0., 1.)); }
vec3 neon(vec2 p) {
  float m = reach(p), t = 6.28 * phase, x = p.x * 1.2 + .5, tube = smoothstep(.062, .05, m);
  vec3 c = tone(x) * (.55 * tube + .3 * exp(-m * 9.) + .14 * exp(-m * 3.2)) * (.85 + .15 * sin(t));
  c += mix(tone(x), vec3(1), .75) * exp(-m * m * 900.) * .42 +
      vec3(1, .9, 1) * .3 * smoothstep(.012, 0., abs(m - .046)) * smoothstep(-.4, .4, p.y);
  for (int i = 0; i < 28; i++) { // a light that runs along and its tail
    float k = float(i) / 28., s = phase * 1.5 - k * .22,
          fade = (1. - k) * (1. - k) * smoothstep(1.5, 1.2, phase * 1.5);
    if (s < 0. || s > 1.) continue;
    vec2 q = p - place(s);
    float d = dot(q, q);
    c += (vec3(1, .85, .95) * exp(-d * 1500.) * .5 + tone(x) * exp(-d * 90.) * .16) * fade;
  }
  vec2 s = abs(p - vec2(0, .3));
  float star = .0016 / (s.x * s.y * 14. + .002 + dot(s, s) * .25), beat = pow(.5 + .5 * cos(t), 3.);
  return c + vec3(1, .9, .97) * min(star, 1.6) * (.3 + .8 * beat) * smoothstep(.3, 0., length(s));
}
vec3 picture(vec2 p) {
  float t = 6.28 * phase, l = length(p), a = atan(p.y, p.x);
  vec3;
  vec2 o = .4 * vec2(cos(t), sin(t)), q = turn(.25 * sin(t) + l * 1.2) * p * 1.5;
  float w = fbm(q + o, 4), f = fbm(q * 1.3 + 2.4 * w + o.yx, 5);
  vec3 c =
      (vec3(.75, .06, .4) * smoothstep(.4, .8, f) + vec3(.22, .1, .8) * smoothstep(.35, .8, w)) *
      .62 * exp(-l * l * 2.6);
  for (int i = 0; i < 3; i++) {
    float k = float(i), r = .66 + .08 * k + .03 * sin(a * 3. + t + k * 2.),
          arc = pow(.5 + .5 * cos(a - t * (i == 1 ? -1. : 1.) - k * 2.1), 5.);
    c += tone(k * .5) * arc * (.004 / (.004 + abs(l - r)) * .5 + .05 * exp(-abs(l - r) * 16.));
  }
  for (int i = 0; i < 70; i++) {
    float k = float(i), life = fract(phase + hash(k)), angle = 6.28 * hash(k + 7.) + .7 * life;
    float far = .18 + .75 * life * (.5 + .5 * hash(k + 3.));
    float d = length(p - far * vec2(cos(angle), sin(angle))), r = .0035 + .006 * hash(k + 5.);
    c += mix(tone(hash(k + 2.)), vec3(1), .4) * sin(PI * life) *
        (smoothstep(r, 0., d) + .1 * exp(-d / r * .5));
  }
  c += neon(p - vec2(0, .04));
  float floor_ = -.44;
  if (p.y < floor_)
    c += neon(vec2(p.x + .012 * sin(p.y * 70. + t * 3.), 2. * floor_ - p.y - .04)) * .22 *
        exp((p.y - floor_) * 5.) * smoothstep(0., .09, floor_ - p.y);
  c = c / (1. + .35 * c) * 1.15;
  return c * smoothstep(.99, .55, max(l, max(abs(p.x), abs(p.y))));
}
