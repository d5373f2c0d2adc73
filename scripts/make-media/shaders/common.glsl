#version 300 es
precision highp float;
precision highp int;

uniform vec2 size;
uniform float seed;
uniform float phase;     // 0 to 1 is one turn of a clip
uniform vec3 colours[5]; // top, horizon, light, ground, accent
uniform vec4 options;
uniform int samples;
out vec4 result;

const float PI = 3.14159265;

mat2 turn(float a) {
  float c = cos(a), s = sin(a);
  return mat2(c, -s, s, c);
}

float hash(float n) { return fract(sin(n * 91.3458) * 47453.5453); }
float hash(vec2 p) {
  vec3 q = fract(vec3(p.xyx) * .1031);
  q += dot(q, q.yzx + 33.33);
  return fract((q.x + q.y) * q.z);
}
float hash(vec3 p) {
  p = fract(p * .1031);
  p += dot(p, p.zyx + 31.32);
  return fract((p.x + p.y) * p.z);
}
vec2 hash2(vec2 p) { return vec2(hash(p), hash(p + 57.31)); }

float noise(vec2 p) {
  vec2 i = floor(p), f = fract(p);
  f = f * f * f * (f * (f * 6. - 15.) + 10.);
  return mix(
      mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + 1.), f.x), f.y);
}
float noise(vec3 p) {
  vec3 i = floor(p), f = fract(p);
  f = f * f * (3. - 2. * f);
  vec2 e = vec2(0, 1);
  return mix(
      mix(mix(hash(i), hash(i + e.yxx), f.x), mix(hash(i + e.xyx), hash(i + e.yyx), f.x), f.y),
      mix(mix(hash(i + e.xxy), hash(i + e.yxy), f.x), mix(hash(i + e.xyy), hash(i + 1.), f.x), f.y),
      f.z);
}
float fbm(vec2 p, int octaves) {
  float sum = 0., a = .5;
  for (int i = 0; i < octaves; i++) {
    sum += a * noise(p);
    p = turn(.6) * p * 2.03 + 17.;
    a *= .5;
  }
  return sum;
}
float fbm(vec3 p, int octaves) {
  float sum = 0., a = .5;
  for (int i = 0; i < octaves; i++) {
    sum += a * noise(p);
    p = p * 2.03 + 11.7;
    p.xz = turn(.6) * p.xz;
    a *= .5;
  }
  return sum;
}

float stars(vec2 p) {
  float sum = 0.;
  for (int i = 0; i < 3; i++) {
    vec2 cell = floor(p * 14.), f = fract(p * 14.) - .5,
         at = (hash2(cell + seed + float(i) * 9.) - .5) * .8;
    float bright = pow(hash(cell + 3.7 + float(i)), 9.);
    bright *= .75 + .25 * sin(2. * PI * (floor(1. + 3. * hash(cell)) * phase + hash(cell + 1.)));
    sum += bright * smoothstep(.09, 0., length(f - at));
    p = turn(1.1) * p * 1.7;
  }
  return sum;
}

// distances to bodies; e and r round their edges
float box(vec3 p, vec3 b) {
  vec3 q = abs(p) - b;
  return length(max(q, 0.)) + min(max(q.x, max(q.y, q.z)), 0.);
}
float box(vec3 p, vec3 b, float r) { return box(p, b - r) - r; }
float disc(vec3 p, float r, float h, float e) {
  vec2 d = vec2(length(p.xy) - r, abs(p.z) - h) + e;
  return min(max(d.x, d.y), 0.) + length(max(d, 0.)) - e;
}
float rod(vec3 p, vec3 a, vec3 b, float r) {
  vec3 q = p - a, l = b - a;
  return length(q - l * clamp(dot(q, l) / dot(l, l), 0., 1.)) - r;
}
float ring(vec3 p, float r, float thick) { return length(vec2(length(p.xy) - r, p.z)) - thick; }
float blend(float a, float b, float k) {
  float h = max(k - abs(a - b), 0.) / k;
  return min(a, b) - h * h * k * .25;
}
vec2 near(vec2 a, vec2 b) { return a.x < b.x ? a : b; }
// which way a surface faces; distance must be a float
#define FACING(distance, q, e)                                              \
  normalize(vec3(distance(q + vec3(e, 0, 0)) - distance(q - vec3(e, 0, 0)), \
      distance(q + vec3(0, e, 0)) - distance(q - vec3(0, e, 0)),            \
      distance(q + vec3(0, 0, e)) - distance(q - vec3(0, 0, e))))

// light to screen, keeping strong colours
vec3 film(vec3 c) {
  c = max(c, 0.);
  return pow(clamp((c * (2.51 * c + .03)) / (c * (2.43 * c + .59) + .14), 0., 1.), vec3(1. / 2.2));
}
vec3 linear(vec3 c) { return pow(c, vec3(2.2)); }

float cover = 1.; // a picture that leaves its ground open lowers this

// p: centre is 0, the short side runs from -1 to 1, y upwards
vec3 picture(vec2 p);

void main() {
  vec4 sum = vec4(0);
  for (int i = 0; i < samples * samples; i++) {
    vec2 at = gl_FragCoord.xy + (vec2(i % samples, i / samples) + .5) / float(samples) - .5;
    vec3 c = clamp(picture((2. * at - size) / min(size.x, size.y)), 0., 1.);
    sum += vec4(c * cover, cover);
  }
  result = sum / float(samples * samples);
  result.rgb = clamp(result.rgb + (hash(gl_FragCoord.xy) - .5) / 255., 0., result.a);
}
