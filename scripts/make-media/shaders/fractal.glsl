// Folded space. options: x = 0 bulb, 1 temple of folded boxes, 2 coral; y = variant, z = nearness, w = turn
vec4 trap;
float bulb(vec3 p) {
  vec3 z = p;
  float dr = 1., r = 0.;
  float power = 5. + floor(options.y * 6.);
  trap = vec4(9);
  for (int i = 0; i < 7; i++) {
    r = length(z);
    if (r > 2.) break;
    float th = acos(z.z / r) * power + 6.28 * phase, ph = atan(z.y, z.x) * power;
    dr = pow(r, power - 1.) * power * dr + 1.;
    z = pow(r, power) * vec3(sin(th) * cos(ph), sin(ph) * sin(th), cos(th)) + p;
    trap = min(trap, vec4(abs(z), dot(z, z)));
  }
  return .5 * log(r) * r / dr;
}
float temple(vec3 p) {
  float s = 1., scale = 2.5 + .5 * options.y;
  vec3 z = p * 1.1;
  trap = vec4(9);
  for (int i = 0; i < 6; i++) {
    z = abs(z);
    if (z.x < z.y) z.xy = z.yx;
    if (z.x < z.z) z.xz = z.zx;
    if (z.y < z.z) z.yz = z.zy;
    z.xy = turn(.22 * (hash(seed) - .5)) * z.xy;
    z.yz = turn(.3 * (hash(seed + 1.) - .5)) * z.yz;
    z = z * scale - (scale - 1.);
    if (z.z < -.5 * (scale - 1.)) z.z += scale - 1.;
    s *= scale;
    trap = min(trap, vec4(abs(z) * .45, dot(z, z) * .3));
  }
  vec3 b = abs(z) - 1.;
  return (length(max(b, 0.)) + min(max(b.x, max(b.y, b.z)), 0.)) / s / 1.1;
}
float coral(vec3 p) {
  vec3 z = p;
  float s = 1.;
  trap = vec4(9);
  for (int i = 0; i < 9; i++) {
    z = clamp(z, -1., 1.) * 2. - z;
    float r2 = dot(z, z),
          k = r2 < .25 + .2 * options.y ? 1. / (.25 + .2 * options.y)
        : r2 < 1.                       ? 1. / r2
                                        : 1.;
    float m = -1.7 - .5 * hash(seed + 3.);
    z = z * k * m + p;
    s = s * k * abs(m) + 1.;
    trap = min(trap, vec4(abs(z) * .5, r2));
  }
  return length(z) / s;
}
float shape(vec3 p) {
  return options.x < .5 ? bulb(p) : options.x < 1.5 ? temple(p) : coral(p * 3.2) / 3.2;
}
vec3 backdrop(vec3 d) {
  return mix(linear(colours[1]) * .6, linear(colours[0]) * .35,
             smoothstep(-.4, .8, d.y + .3 * noise(d * 3.))) +
      stars(d.xy * 1.7) * .35;
}
vec3 picture(vec2 p) {
  float a = options.w * 6.28 + seed + .25 * sin(6.28 * phase) * step(.5, options.x),
        away = mix(3.1, 1.5, options.z);
  vec3 from = away * vec3(sin(a) * .9, .5 + .3 * sin(seed), cos(a) * .9), f = normalize(-from),
       r = normalize(cross(vec3(0, 1, 0), f)), u = cross(f, r);
  vec3 d = normalize(p.x * r + p.y * u + 1.9 * f), sun = normalize(r * .8 + u * .9 - f * .6);
  float t = 0., near = 9.;
  int steps = 0;
  for (int i = 0; i < 150; i++) {
    float h = shape(from + d * t);
    near = min(near, h * 3. / (1. + t));
    steps = i;
    if (h < .0009 * t || t > 9.) break;
    t += h * .9;
  }
  vec3 c = backdrop(d);
  if (t < 9.) {
    vec3 q = from + d * t;
    shape(q);
    vec4 o = trap;
    vec3 n = FACING(shape, q, .0012 * t);
    float shade = 1.;
    for (float s = .02; s < 1.6; s *= 1.5)
      shade = min(shade, clamp(7. * shape(q + n * .004 + sun * s) / s, 0., 1.));
    float open = pow(clamp(1. - float(steps) / 150., 0., 1.), 2.2);
    vec3 m = mix(linear(colours[3]), linear(colours[4]), clamp(o.x * 1.6, 0., 1.));
    m = mix(m, linear(colours[2]), clamp(o.y * o.y * 2.2, 0., 1.));
    m = mix(m, linear(colours[1]), clamp(o.w * .7 - .1, 0., .7));
    c = m *
        (linear(colours[2]) * 2.4 * max(dot(n, sun), 0.) * shade +
            (.5 + .5 * n.y) * linear(colours[1]) * .8 + .12) *
        open;
    c += linear(colours[2]) * pow(max(dot(reflect(d, n), sun), 0.), 24.) * shade * .5 +
        linear(colours[4]) * exp(-o.w * 16.) * .9 * open;
    c += linear(colours[1]) * pow(1. + dot(n, d), 4.) * .5 * open;
    c = mix(backdrop(d), c, exp(-max(t - away, 0.) * .35));
  } else
    c += linear(colours[4]) * exp(-near * 9.) * .35;
  return film(c * 1.3);
}
