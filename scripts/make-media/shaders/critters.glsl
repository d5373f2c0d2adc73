// Small animals like toys in studio light. options: x = 0 cat, 1 fox, 2 rabbit, 3 bear, 4 penguin; y = where the light comes from; z 1 = snow, 2 = flowers, 3 = books
const float FUR = 1., PALE = 2., EYE = 3., NOSE = 4., GROUND = 5., SCARF = 6., EXTRA = 7.;
float egg(vec3 p, vec3 r) {
  float k = length(p / r);
  return k * (k - 1.) / length(p / (r * r));
}
float ear(vec3 p, float long_, float wide) {
  return blend(egg(p, vec3(wide, long_, .07)),
      egg(p + vec3(0, long_ * .5, 0), vec3(wide * 1.2, long_ * .5, .1)), .08);
}
vec2 animal(vec3 p) {
  int which = int(options.x + .5);
  float breath = 1. + .015 * sin(6.28 * phase);
  vec3 s = vec3(abs(p.x), p.yz), head = p - vec3(0, 1.22, .08);
  head.xy = turn(.16 * (hash(seed) - .5) + .04 * sin(6.28 * phase)) * head.xy;
  head.xz = turn(.5 * (hash(seed + 2.) - .5)) * head.xz;
  vec3 h = vec3(abs(head.x), head.yz);
  float body = egg(p - vec3(0, .48, 0), vec3(.46, .55, .42) * breath),
        skull = egg(head, which == 3 ? vec3(.5, .44, .43) : vec3(.49, .4, .4));
  float fur = blend(body, skull, .16);
  fur = blend(fur, egg(s - vec3(.2, .1, .34), vec3(.13, .1, .17)), .06);
  if (which != 4) fur = blend(fur, rod(s, vec3(.17, .45, .3), vec3(.15, .14, .36), .09), .07);
  if (which == 0)
    fur = blend(fur, ear(vec3(turn(-.35) * (h.xy - vec2(.3, .38)), h.z), .2, .14), .05);
  if (which == 1)
    fur = blend(fur, ear(vec3(turn(-.28) * (h.xy - vec2(.3, .42)), h.z), .27, .15), .05);
  if (which == 2)
    fur = blend(fur,
        ear(vec3(turn(-.14) * (h.xy - vec2(.17, .62)),
                h.z + .05 + .25 * h.y * h.y * step(0., h.y) * .4),
            .44, .11),
        .05);
  if (which == 3) fur = blend(fur, length(h - vec3(.36, .34, 0)) - .14, .04);
  vec3 tail = p - vec3(.42, .25, -.3);
  if (which == 0) fur = blend(fur, rod(p, vec3(.3, .15, -.3), vec3(.72, .2, .05), .08), .08);
  if (which == 1)
    fur =
        blend(fur, egg(vec3(turn(.7) * (tail.xy - vec2(.2, .15)), tail.z), vec3(.2, .42, .2)), .1);
  if (which == 2) fur = min(fur, length(p - vec3(.1, .3, -.45)) - .16);
  if (which == 4)
    fur = blend(fur, egg(vec3(turn(.4) * (s.xy - vec2(.5, .58)), s.z), vec3(.09, .34, .17)), .04);
  vec2 d = vec2(fur - .012 * noise(p * 34.) * step(float(which), 3.5), FUR);
  if (which != 4)
    d = near(d,
        vec2(blend(egg(head - vec3(0, -.14, .33), vec3(.19, .13, .13)),
                 egg(h - vec3(.08, -.13, .38), vec3(.1, .09, .09)), .05),
            PALE));
  d = near(d, vec2(egg(h - vec3(.19, .02, .355), vec3(.068, .088, .05)), EYE));
  if (which == 4)
    d = near(d, vec2(egg(head - vec3(0, -.08, .42), vec3(.1, .05, .13)), NOSE));
  else
    d = near(d, vec2(egg(head - vec3(0, -.07, .465), vec3(.05, .035, .035)), NOSE));
  if (hash(seed + 5.) > .35) {
    vec3 q = (p - vec3(0, .88, .04)).xzy;
    d = near(
        d, vec2(ring(q * vec3(1, 1.04, 1.), .37, .085) - .008 * sin(atan(q.x, q.y) * 46.), SCARF));
    d = near(d,
        vec2(
            box(p - vec3(.2, .68, .42), vec3(.085, .2, .035), .03) - .004 * sin(p.y * 90.), SCARF));
  }
  return d;
}
vec2 scene(vec3 p) {
  vec2 d = near(animal(p),
      vec2(p.y - (options.z > .5 && options.z < 1.5 ? .09 * fbm(p.xz * 2.4 + seed, 4) : 0.),
          GROUND));
  if (options.z > 1.5 && options.z < 2.5)
    for (int i = 0; i < 9; i++) {
      float k = float(i) + seed;
      vec3 q = p - vec3(mix(-1.7, 1.7, hash(k)), 0, mix(-.9, .5, hash(k + 3.)));
      if (length(p.xz) < .75) continue;
      float tall = .25 + .35 * hash(k + 6.);
      d = near(d, vec2(rod(q, vec3(0), vec3(0, tall, 0), .014), EXTRA));
      vec3 f = q - vec3(0, tall, 0);
      float a = atan(f.x, f.z);
      d = near(d, vec2((length(f * vec3(1, 1.8, 1)) - .085 - .03 * cos(a * 5.)) * .6, SCARF));
    }
  if (options.z > 2.5)
    for (int i = 0; i < 4; i++) {
      vec3 q = p - vec3(-1.02, .07 + .14 * float(i), -.1);
      q.xz = turn(.5 * hash(float(i) + seed)) * q.xz;
      d = near(d, vec2(box(q, vec3(.36, .06, .27), .015), i % 2 == 0 ? SCARF : EXTRA));
    }
  return d;
}
float body(vec3 p) { return scene(p).x; }
vec3 picture(vec2 p) {
  vec3 from = vec3(0, 1.15, 6.4), d = normalize(vec3(p.x, p.y - .2, -4.7));
  float t = 3.;
  vec2 hit = vec2(9, 0);
  for (int i = 0; i < 110; i++) {
    hit = scene(from + d * t);
    if (hit.x < .0007 * t || t > 20.) break;
    t += hit.x * .75;
  }
  vec3 top = linear(colours[0]), far = linear(colours[1]), lit = linear(colours[2]),
       ground = linear(colours[3]), accent = linear(colours[4]),
       back = mix(far, top, smoothstep(-.5, 1.5, p.y)) * .8 +
      lit * .25 * exp(-length(p - vec2(.2, .3)) * 1.5);
  for (int i = 0; i < 22; i++) {
    float k = float(i) + seed * 3.;
    float r = .04 + .12 * hash(k + 2.),
          l = length(p - vec2(mix(-1., 1., hash(k)), mix(-.3, 1.6, hash(k + 1.))));
    back += mix(lit, accent, hash(k + 4.)) * .13 * smoothstep(r, r * .82, l) *
        (.6 + .4 * smoothstep(r * .5, r, l));
  }
  if (t > 20.) return film(back * 1.1);
  vec3 q = from + d * t, n = FACING(body, q, .002),
       sun = normalize(vec3(mix(-.9, .9, options.y), 1.1, .9)), c;
  float which = floor(options.x + .5),
        front = smoothstep(.05, .3, q.z - abs(q.x) * .45 - .06 + .05 * noise(q * 7.)),
        belly = front * smoothstep(.95, .75, q.y);
  vec3 coat = which < .5 ? mix(mix(vec3(.75, .36, .12), accent, .25), vec3(.32, .12, .05),
                               smoothstep(.45, .7, sin(q.y * 17. + 3. * noise(q * 3.)) * .5 + .5) *
                                   smoothstep(.3, -.2, q.z))
      : which < 1.5      ? vec3(.82, .24, .05)
      : which < 2.5      ? mix(vec3(.75, .68, .62), accent, .12)
      : which < 3.5      ? mix(vec3(.3, .15, .08), ground, .2)
                         : vec3(.035, .045, .09);
  vec3 pale = vec3(.86, .8, .72);
  if (hit.y == FUR)
    c = mix(coat, pale,
        which < 3.5 ? belly * .9
                    : max(belly,
                          smoothstep(.08, .22, q.z - .1) *
                              smoothstep(.36, .28, length(vec2(abs(q.x) - .15, q.y - 1.2)))));
  else if (hit.y == PALE)
    c = which == 3. ? mix(coat, pale, .5) : pale;
  else if (hit.y == EYE)
    c = vec3(.012, .008, .015);
  else if (hit.y == NOSE)
    c = which == 4. ? vec3(.95, .45, .06) : vec3(.1, .04, .05);
  else if (hit.y == SCARF)
    c = accent * .85;
  else if (hit.y == EXTRA)
    c = mix(vec3(.15, .35, .15), lit, options.z > 2.5 ? .8 : 0.);
  else
    c = options.z > .5 && options.z < 1.5 ? vec3(.86, .9, .97) : mix(far, ground, .25) * .8;
  float shade = 1., open = 0.;
  for (float s = .03; s < 3.; s *= 1.35)
    shade = min(shade, clamp(.35 + 5. * body(q + n * .01 + sun * s) / s, 0., 1.));
  for (float s = 1.; s < 6.; s++) open += body(q + n * s * .08) / (s * .08) * .2;
  open = clamp(open, 0., 1.);
  float rim = pow(1. - max(dot(n, -d), 0.), 3.);
  vec3 light = mix(lit, vec3(1, .95, .88), .55) * max(dot(n, sun) * .85 + .15, 0.) * shade * 2. +
      mix(far, vec3(.7), .3) * (.5 + .3 * n.y) * open;
  c = c * light +
      (hit.y == FUR || hit.y == PALE ? mix(lit, accent, .3) * rim * .55 * open : vec3(0));
  if (hit.y == EYE)
    c += vec3(1.2) * smoothstep(.9, .96, dot(reflect(d, n), normalize(vec3(-.35, .55, .8)))) +
        back * .12;
  if (hit.y == GROUND) c = mix(c, back, smoothstep(1.5, 5., length(q.xz)));
  return film(c * 1.1);
}
