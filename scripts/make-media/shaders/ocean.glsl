// Open sea. options: x = wave height, y = height of the sun or moon, z 1 = rocks, w 1 = sailing boat
float swell(vec2 p, int octaves) {
  float sum = 0., a = 1., f = .55, angle = seed;
  vec2 drag = vec2(0);
  for (int i = 0; i < 14; i++) {
    if (i >= octaves) break;
    vec2 dir = vec2(sin(angle), cos(angle));
    float x = dot(dir, p + drag) * f + 6.28 * phase * floor(1. + float(i) * .5) + float(i);
    float wave = exp(sin(x) - 1.);
    drag += dir * -wave * cos(x) * a * .28;
    sum += wave * a;
    a *= .78;
    f *= 1.22;
    angle += 2.4;
  }
  return sum * .23;
}

vec2 sunAt() { return vec2(mix(-.45, .45, hash(seed)), options.y); }

vec3 sky(vec3 d) {
  float up = max(d.y, 0.);
  vec3 c = mix(linear(colours[1]), linear(colours[0]), 1. - exp(-up * 4.));
  vec2 s = sunAt();
  vec3 sun = normalize(vec3(s.x, s.y, 1.6));
  float near = max(dot(d, sun), 0.);
  c += linear(colours[2]) * (.45 * pow(near, 12.) + .9 * pow(near, 160.));
  c += linear(colours[2]) * 5. * smoothstep(.9988, .9991, near);
  vec2 q = d.xz / (up + .12);
  float cloud = smoothstep(.42, .82, fbm(q * .8 + seed + vec2(.2 * sin(6.28 * phase), 0), 6));
  float edge = fbm((q + s * .15) * .8 + seed, 5);
  vec3 lit = mix(linear(colours[1]) * .65, linear(colours[2]) * (.7 + 1.2 * pow(near, 6.)),
      clamp(1.25 - edge, 0., 1.));
  return mix(c, lit, cloud * smoothstep(0., .12, up) * .8);
}

float rocks(vec3 p) {
  float d = 99.;
  for (int i = 0; i < 4; i++) {
    float k = float(i), side = hash(seed + k) > .5 ? 1. : -1.;
    vec3 at = vec3(side * (2.2 + 4. * hash(seed + k * 3.)), -.3, 7. + 9. * hash(seed + k * 5.));
    vec3 q = p - at;
    float tall = .8 + 2.6 * hash(seed + k * 7.);
    q.xz = turn(k) * q.xz;
    d = min(d, (length(q / vec3(1., tall, .8)) - 1.) * .6);
  }
  return d - .5 * (fbm(p * 1.3, 4) - .5);
}

vec3 picture(vec2 p) {
  vec3 from = vec3(0, 1.5, 0), d = normalize(vec3(p.x, p.y - .12, 1.6));
  vec3 c = sky(d);
  float high = mix(.25, 1., options.x), reach = 1e5;
  if (d.y < 0.) {
    float t = (from.y - high) / -d.y, before = t;
    for (int i = 0; i < 40; i++) {
      vec3 q = from + d * t;
      float gap = q.y - high * swell(q.xz, 7);
      if (gap < .002 * t) break;
      t += gap * .7;
    }
    reach = t;
    vec3 q = from + d * t;
    float e = .004 * t + .004;
    int fine = t < 25. ? 14 : 10;
    float h = swell(q.xz, fine);
    vec3 n = normalize(
        vec3(h - swell(q.xz + vec2(e, 0), fine), e / high, h - swell(q.xz + vec2(0, e), fine)));
    n = normalize(mix(n, vec3(0, 1, 0), smoothstep(4., 60., t) * .85));
    float fresnel = .03 + .97 * pow(1. - max(dot(n, -d), 0.), 5.);
    vec3 r = reflect(d, n);
    r.y = abs(r.y);
    vec3 deep = linear(colours[3]) * .5,
         glow = linear(colours[4]) * pow(clamp(h * 1.05, 0., 1.), 3.) * .6;
    vec3 water = mix(deep + glow, sky(r), fresnel);
    water += vec3(.8) * smoothstep(.82, 1.05, h) * fbm(q.xz * 7., 4) * options.x;
    c = mix(water, c, 1. - exp(-t * .012));
  }
  if (options.z > .5) {
    float t = 3.;
    for (int i = 0; i < 70; i++) {
      float gap = rocks(from + d * t);
      if (gap < .004 || t > 24.) break;
      t += gap * .8;
    }
    if (t < 24. && t < reach) {
      vec3 q = from + d * t;
      vec3 n = FACING(rocks, q, .02);
      vec3 sun = normalize(vec3(sunAt(), 1.6));
      float rim = pow(1. + dot(n, d), 3.);
      vec3 stone = linear(colours[3]) * (.25 + .5 * max(n.y, 0.)) +
          linear(colours[2]) * (max(dot(n, sun), 0.) * .8 + rim * .25);
      c = mix(stone, sky(vec3(d.x, .03, d.z)), 1. - exp(-t * .035));
    }
  }
  if (options.w > .5) {
    vec2 b = (p - vec2(-sunAt().x * 1.1, .135 + .008 * sin(6.28 * phase))) / .14;
    b = turn(.05 * sin(6.28 * phase + 1.)) * b;
    float hull = step(abs(b.y + .08), .08) * step(abs(b.x), .62 + b.y);
    float main = step(0., b.y - .05) * step(.03, b.x) * step(b.x, .62 * (1. - b.y / 1.7));
    float jib = step(0., b.y - .05) * step(b.x, -.01) * step(-b.x, .48 * (1. - b.y / 1.4));
    c = mix(c, linear(colours[3]) * .25, hull);
    c = mix(c, mix(linear(colours[2]), vec3(.9), .4) * .75, max(main, jib));
  }
  return film(c * c * .25 + c * .72);
}
