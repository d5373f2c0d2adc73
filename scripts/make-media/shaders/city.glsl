// A street in the rain at night. options: x = width of the street, y = how high the camera is, z = fog, w 1 = a figure with an umbrella
float wide;
vec4 house(float row, float side) {
  float k = row * 2. + side + seed * 13.;
  return vec4(hash(k), hash(k + .3), hash(k + .7), hash(k + .9));
}
vec3 neon(float k) {
  float h = hash(k);
  return h < .35 ? linear(colours[4]) : h < .7 ? linear(colours[2]) : linear(colours[1]) * 1.6;
}

// x distance, y what: 1 wall, 2 sign, 3 road
vec2 street(vec3 p, out vec3 light) {
  light = vec3(0);
  float side = p.x > 0. ? 1. : 0., row = floor(p.z / 3.),
        far = 3. * (1. - abs(fract(p.z / 3.) * 2. - 1.)) * .5 + .25;
  vec4 h = house(row, side);
  vec3 q = vec3(abs(p.x), p.y, p.z - (row + .5) * 3.);
  float back = wide + h.x * .7, high = 4. + 13. * h.y * h.y;
  float wall = box(q - vec3(back + 3., high * .5, 0), vec3(3., high * .5, 1.46));
  wall = min(wall, box(q - vec3(back + 3.4, high + 1., .2), vec3(2.6, 1.4, .9)));
  wall = min(wall, box(q - vec3(back, 1.35, 0), vec3(.42, .06, 1.2)));
  vec2 hit = vec2(min(wall, far), 1.);
  float tall = .5 + 1.5 * h.z, up = 2.4 + tall + 2.4 * h.w;
  float sign = box(q - vec3(back - .42, up, (h.w - .5) * 1.6), vec3(.32, tall, .06));
  if (h.z > .12) {
    vec3 c = neon(row + side * .5 + seed);
    light += c * .012 / (.02 + sign * sign * 2.2);
    if (sign < hit.x) hit = vec2(sign, 2.);
  }
  float strip = box(q - vec3(back - .2, 1.2, 0), vec3(.02, .03, 1.1));
  light += neon(row * 3. + side + seed) * .006 / (.02 + strip * strip * 3.);
  if (p.y < hit.x) hit = vec2(p.y, 3.);
  return hit;
}

vec3 facade(vec3 p, vec3 n) {
  float side = p.x > 0. ? 1. : 0., row = floor(p.z / 3.);
  vec4 h = house(row, side);
  vec2 uv = abs(n.x) > .5 ? p.zy : p.xy;
  vec2 grid = vec2(3.2 + 2. * floor(h.z * 3.), 2.1), cell = floor(uv * grid), f = fract(uv * grid);
  float pane = step(.16, f.x) * step(f.x, .84) * step(.2, f.y) * step(f.y, .78) *
      step(abs(n.y), .5) * step(1.9, p.y);
  float on = step(.62 - .25 * h.x, hash(cell + row * 7. + side * 31. + seed));
  vec3 warm = mix(vec3(1., .62, .28), linear(colours[2]), .45 * hash(cell + 2.)) *
      (.2 + .9 * hash(cell + 5.));
  vec3 shop = neon(row + side + 9.) * 1.2 * step(p.y, 1.25) * step(.15, p.y) *
      (.4 + .6 * step(.08, fract(uv.x * 1.6))) * (.3 + .7 * noise(uv * 9.));
  vec3 wall =
      mix(linear(colours[3]), linear(colours[0]), .5) * (.25 + .3 * noise(uv * vec2(3., 9.)));
  return wall + pane * on * warm * .75 + pane * (1. - on) * linear(colours[0]) * .25 + shop;
}

vec3 trace(vec3 from, vec3 d, int steps, out float reach, out float what) {
  vec3 glow = vec3(0), light;
  float t = .05 + .1 * hash(d.xy * 311.);
  what = 0.;
  for (int i = 0; i < 150; i++) {
    if (i >= steps) break;
    vec2 hit = street(from + d * t, light);
    float step = max(hit.x * .85, .004);
    glow += light * min(step, .5) * exp(-t * .05);
    if (hit.x < .0015 * t + .001) {
      what = hit.y;
      break;
    }
    t += step;
    if (t > 70.) break;
  }
  reach = t;
  vec3 c = vec3(0), p = from + d * t;
  if (what > .5 && what < 1.5) {
    vec2 e = vec2(.004, 0);
    vec3 x;
    vec3 n = normalize(vec3(street(p + e.xyy, x).x - street(p - e.xyy, x).x,
        street(p + e.yxy, x).x - street(p - e.yxy, x).x,
        street(p + e.yyx, x).x - street(p - e.yyx, x).x));
    street(p + n * .1, x);
    c = facade(p, n) + x * .1;
  } else if (what > 1.5 && what < 2.5) {
    float row = floor(p.z / 3.), side = p.x > 0. ? 1. : 0.;
    vec2 uv = vec2(p.x * 9., p.y * 3.4);
    vec2 g = fract(uv);
    float glyph = step(.5, hash(floor(uv * vec2(1.6, 3.)) + row)) * step(.1, g.y) * step(g.y, .86);
    c = mix(neon(row + side * .5 + seed) * .5, vec3(1), .35) * (.5 + 1.4 * glyph);
  }
  vec3 air = mix(linear(colours[1]) * .35, linear(colours[0]) * .5, smoothstep(-.05, .6, d.y));
  return mix(air, c, exp(-t * mix(.02, .075, options.z))) + glow * 1.1;
}

vec3 picture(vec2 p) {
  wide = mix(1.5, 3.2, options.x);
  vec3 from = vec3(.3 * (hash(seed) - .5), mix(1.1, 5., options.y), seed * 30. + phase * 3.);
  vec3 d = normalize(vec3(p.x, p.y + mix(.22, -.3, options.y), 1.55));
  float t, what;
  vec3 c = trace(from, d, 150, t, what);
  if (what > 2.5) {
    vec3 q = from + d * t;
    float puddle = smoothstep(.35, .62, fbm(q.xz * .8 + seed, 4));
    vec2 ripple = vec2(noise(q.xz * 9.), noise(q.xz * 9. + 40.)) - .5;
    vec3 n =
        normalize(vec3(ripple.x * mix(.28, .03, puddle), 1., ripple.y * mix(.28, .03, puddle)));
    vec3 r = reflect(d, n);
    r.y = abs(r.y) + .01;
    float t2, w2;
    vec3 mirror = trace(q + vec3(0, .02, 0), r, 70, t2, w2);
    float f = .12 + .88 * pow(1. - max(dot(n, -d), 0.), 3.);
    vec3 road = linear(colours[3]) * .12 * (.6 + .6 * noise(q.xz * 24.)) +
        mirror * f * mix(.55, .95, puddle);
    c = mix(c, road + c * .35, exp(-t * .05));
  }
  if (options.w > .5) {
    vec2 m = (p - vec2(.1 * (hash(seed) - .5), -.62)) / .38, u = turn(-.12) * (m - vec2(.04, .5));
    float coat = max(abs(m.x) - .15 - .13 * smoothstep(.35, -.5, m.y), abs(m.y + .1) - .44),
          legs = max(abs(abs(m.x) - .07) - .045, abs(m.y + .74) - .24);
    float head = length((m - vec2(0, .44)) * vec2(1.15, 1.)) - .1, rib = .035 * abs(sin(u.x * 7.)),
          dome = max(length(u * vec2(.8, 1.25)) - .52, .13 + rib - u.y);
    float figure =
        min(min(coat - .02, legs), min(head, min(dome, max(abs(u.x) - .008, abs(u.y) - .3))));
    float edge = smoothstep(-.07, 0., figure) * (.35 + .65 * smoothstep(-.2, .5, m.y));
    vec3 cloth = linear(colours[0]) * .1 +
        mix(linear(colours[4]), linear(colours[2]), smoothstep(-.4, .4, m.x)) * edge * .28;
    c = mix(c, cloth + linear(colours[4]) * .1 * smoothstep(.0, .4, u.y) * step(dome, 0.),
        smoothstep(.01, -.01, figure));
  }
  for (int i = 0; i < 3; i++) {
    float k = float(i) + 1.;
    vec2 r = p * vec2(22., 1.6) * (.6 + .5 * k);
    r.x += p.y * 1.6;
    r.y += phase * floor(6. + 2. * k) + hash(floor(r.x) + k) * 9.;
    c += mix(linear(colours[1]), vec3(.7), .5) * .11 * step(.86, hash(floor(r) + k)) *
        smoothstep(.5, .0, abs(fract(r.x) - .5) * 3.) * smoothstep(0., .5, fract(r.y)) *
        smoothstep(1., .6, fract(r.y));
  }
  return film(c * 1.25);
}
