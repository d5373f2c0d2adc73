// Flowing matter. options: x = 0 silk, 1 marbled ink, 2 oil colours, y = scale, z = gold veins
float height(vec2 p, out vec2 w) {
  vec2 loop = .35 * vec2(cos(6.28 * phase), sin(6.28 * phase));
  vec2 q = vec2(fbm(p + seed + loop, 4), fbm(p + 5.2 - loop.yx, 4));
  w = vec2(fbm(p + 3.4 * q + 1.7 + loop, 4), fbm(p + 3.4 * q + 9.2, 4));
  return options.x < .5 ? fbm(p * 1.3 + 1.5 * w, 2) : fbm(p + 3.2 * w, options.x > 1.5 ? 4 : 6);
}
vec3 picture(vec2 p) {
  vec2 q = p * mix(.6, 2., options.y), w, x;
  q = turn(hash(seed) * 3.) * q;
  if (options.x < .5) q *= vec2(.55, 1.3);
  float h = height(q, w), e = .006;
  vec3 n = normalize(vec3(h - height(q + vec2(e, 0), x), h - height(q + vec2(0, e), x),
      e * (options.x < .5 ? .8 : 1.4)));
  vec3 c = mix(colours[0], colours[1], smoothstep(.25, .7, h));
  c = mix(c, colours[4], smoothstep(.35, .75, w.x));
  c = mix(c, colours[3], smoothstep(.45, .8, w.y) * .8);
  if (options.x > .5 && options.x < 1.5) {
    float ink = smoothstep(.38, .62, h);
    c = mix(colours[2], mix(colours[3], colours[4], smoothstep(.4, .7, w.x)), pow(ink, .8));
    c = mix(c, colours[0], smoothstep(.55, .9, h + .25 * w.y) * .9);
    c *= .97 + .05 * noise(p * 90.);
  }
  vec3 sun = normalize(vec3(.5, .7, .6));
  float lit = dot(n, sun),
        shine = pow(max(dot(reflect(-sun, n), vec3(0, 0, 1)), 0.), options.x < .5 ? 14. : 40.);
  if (options.x < .5)
    c = c * (.3 + 1.05 * max(lit, 0.)) + colours[2] * shine * .45 +
        colours[1] * pow(1. - n.z, 3.) * .3;
  else if (options.x > 1.5)
    c = c * (.62 + .55 * lit) + colours[2] * shine * .35;
  float vein = abs(fract(h * 7. + w.x * 2.) - .5);
  if (options.z > .5)
    c = mix(c,
        mix(vec3(.55, .36, .12), vec3(1., .86, .5), clamp(lit * 1.2 + noise(p * 60.) * .3, 0., 1.)),
        smoothstep(.035, .012, vein) * smoothstep(.4, .6, w.y + .1));
  return clamp(c, 0., 1.);
}
