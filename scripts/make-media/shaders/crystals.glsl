// A cave of glowing crystals. options: x = how many, y = mist, z 1 = still water
float prism(vec3 p, float r, float h) {
  vec3 q = abs(p);
  float side = max(q.x * .866 + q.z * .5, q.z) - r;
  return max(side * .98, max(side + (p.y - h) * .62 + r * .55, -p.y - .6));
}
vec2 scene(vec3 p) {
  vec2 d = vec2(9, 0);
  for (int i = 0; i < 17; i++) {
    if (float(i) >= options.x) break;
    float k = float(i) + seed * 17., mid = step(float(i), 5.);
    vec3 at = vec3(mix(-2.4, 2.4, hash(k)), 0, mix(3.4, 7.8, hash(k + .31)));
    at.x = mix(at.x, mix(-.75, .75, hash(k)), mid);
    at.z = mix(at.z, 4.4 + hash(k + 2.), mid);
    vec3 q = p - at;
    q.xy = turn((at.x * .22 + .55 * (hash(k + .7) - .5))) * q.xy;
    q.zy = turn(.5 * (hash(k + .9) - .5)) * q.zy;
    q.xz = turn(k) * q.xz;
    d = near(d,
        vec2(prism(q, .1 + .2 * hash(k + .5), mix(.5, 1.5, hash(k + .2)) + mid * 1.2),
            1. + fract(k * .37)));
  }
  vec3 c = p - vec3(0, 1.6, 2.);
  float cave = 3.6 - length(c.xy * vec2(.95, 1.)) + 1.7 * (fbm(p * .75 + seed, 4) - .5) +
      max(p.z - 8., 0.) * -.4;
  float ground = p.y - .35 * fbm(p.xz * 1.4 + seed, 4) + .18 - step(.5, options.z) * -.12;
  return near(d, vec2(min(cave, ground) * .75, 0.));
}
float body(vec3 p) { return scene(p).x; }
vec3 picture(vec2 p) {
  vec3 from = vec3(0, 1.25, -.4), d = normalize(vec3(p.x, p.y + .06, 1.65)), glow = vec3(0),
       weight = vec3(1);
  float t = .1 + .1 * hash(p * 91.);
  vec2 hit = vec2(9, 0);
  vec3 c = vec3(0);
  for (int bounce = 0; bounce < 2; bounce++) {
    for (int i = 0; i < 110; i++) {
      vec3 q = from + d * t;
      hit = scene(q);
      bool wet = options.z > .5 && bounce == 0 && q.y < .02 && d.y < 0.;
      if (hit.y >= 1. || hit.x < .4)
        glow += weight * mix(linear(colours[4]), linear(colours[1]), fract(hit.y * 3.7)) * .0022 /
            (.02 + hit.x * hit.x) * step(1., hit.y) * min(hit.x + .03, .2) * 3.;
      if (wet || hit.x < .001 * t || t > 16.) {
        if (wet) hit.y = -1.;
        break;
      }
      t += hit.x * .8;
    }
    vec3 q = from + d * t,
         air = mix(linear(colours[0]) * .5, linear(colours[1]) * .55,
             exp(-length(p - vec2(0, .15)) * 1.5));
    if (hit.y < 0.) {
      from = q + vec3(0, .01, 0);
      vec2 w = vec2(noise(q.xz * 5. + 6.28 * phase), noise(q.xz * 5. + 30.)) - .5;
      d = normalize(vec3(d.x + .04 * w.x, -d.y, d.z + .04 * w.y));
      weight *= .7 * (.3 + .7 * pow(1. - d.y, 2.));
      t = .05;
      continue;
    }
    vec3 n = FACING(body, q, .003), here;
    if (hit.y >= 1.) {
      vec3 tone = mix(linear(colours[4]), linear(colours[1]), fract(hit.y * 3.7));
      float edge = pow(1. + dot(n, d), 2.5),
            in_ = fbm(q * 2.5 + n * 2. + refract(d, n, .7) * 3., 4);
      here = tone * (.18 + 1.6 * in_ * in_ * smoothstep(2.8, -.2, q.y)) + tone * edge * .9 +
          linear(colours[2]) *
              (pow(max(dot(reflect(d, n), normalize(vec3(-.4, .8, -.4))), 0.), 18.) * 1.4 +
                  .12 * max(n.y, 0.));
    } else {
      float reach = 9.;
      for (float s = .15; s < 1.2; s += .3) {
        vec2 h = scene(q + n * s);
        if (h.y >= 1.) reach = min(reach, h.x + s * .3);
      }
      here = mix(linear(colours[3]), linear(colours[0]), .4) *
              (.08 + .25 * max(n.y, 0.) + .15 * fbm(q * 5., 4)) +
          linear(colours[4]) * .16 * exp(-reach * 2.5);
    }
    c += weight * mix(air, here, exp(-t * mix(.05, .2, options.y)));
    break;
  }
  c += glow * .55;
  for (int i = 0; i < 30; i++) {
    float k = float(i) + seed;
    vec2 at = vec2(mix(-1., 1., hash(k)), mix(-1.3, 1.5, fract(hash(k + 5.) + phase)));
    c += linear(colours[2]) * .5 * smoothstep(.012 * hash(k + 7.) + .003, 0., length(p - at)) *
        sin(PI * fract(hash(k + 5.) + phase));
  }
  return film(c * 1.5);
}
