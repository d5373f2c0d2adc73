// Ribbons of light on near-black, calm where there will be text. options: x = how far right they gather, y = strength, z = 1 leaves out the specks
vec3 picture(vec2 p) {
  float half_ = size.x / min(size.x, size.y), x = p.x / half_,
        there = smoothstep(options.x - .9, options.x + .5, x);
  vec3 c = mix(colours[0], colours[0] * 1.6 + .02, .5 + .5 * x);
  c += colours[4] * .28 * exp(-length(vec2((x - .75) * 1.6, p.y * .5 - .3)) * 2.2) +
      colours[1] * .3 * exp(-length(vec2((x - .3) * 1.5, p.y * .5 + .6)) * 2.);
  for (int i = 0; i < 16; i++) {
    float k = float(i) / 15.,
          bend = sin(x * 2.4 + seed + k * 1.3) * .55 + sin(x * 4.1 - seed * 2. + k * 2.1) * .25;
    float y = p.y - bend - (k - .5) * .5 * (1.2 + x),
          glow = .012 / (.006 + abs(y) * (1.1 + 2. * k));
    c += mix(colours[4], colours[1], k) * glow * .085 * options.y * (.15 + there) *
        (.5 + .5 * sin(x * 3. + k * 9. + seed));
    c += mix(colours[4], colours[1], k) * .028 * options.y * there * smoothstep(0., .5, y) *
        smoothstep(.9, .2, y);
  }
  for (int i = 0; i < 46; i++) {
    float k = float(i) + seed * 7.;
    vec2 at = vec2(mix(-half_, half_, pow(hash(k), .6)), mix(-1.3, 1.3, hash(k + 3.)));
    float r = .012 + .05 * pow(hash(k + 5.), 4.), d = length(p - at);
    c += mix(colours[2], colours[4], hash(k + 9.)) * smoothstep(r, r * .6, d) *
        (.05 + .4 * hash(k + 2.) * step(r, .02)) * there * (1. - options.z);
  }
  return c / (1. + .18 * c);
}
