// What all surfaces share: the light on them, and the way from light to picture.
in vec3 place, along;
in vec2 uv, uv2;
// Measured within the part of a pixel that a triangle covers. The pixel's middle may lie beyond its corners, and what was guessed for there
// showed as dark specks between fingers.
centroid in vec3 normal;
centroid in vec4 colour; // light that reaches this place, two for the material, baked shadow
out vec4 result;

uniform vec3 eye, sun, sunLight, skyLight, groundLight;

// whole powers by multiplication: on a processor, pow costs more than all the rest
float power8(float x) { x *= x; x *= x; return x * x; }

vec3 linear(vec3 c) { return c * (c * (c * 0.305306011 + 0.682171111) + 0.012522878); }

#ifdef FULL
uniform sampler2D shadowMap;
uniform mat4 shadowView;
uniform float shadowBlur;

const float fullTurn = 6.283;

vec3 onMap(vec3 n) {
    vec4 q = shadowView * vec4(place + n * 0.006, 1.0);
    return q.xyz / q.w * 0.5 + 0.5;
}

// x: the share of so many places round about that the sun reaches; y: how far off, in the map's depth, the things are that keep it from the others.
// A thing a hand's breadth off or more takes only the share "far" of it
vec2 sunAround(vec3 c, int count, float blur, float turn, float far) {
    if (any(lessThan(c, vec3(0.0))) || any(greaterThan(c, vec3(1.0)))) return vec2(1.0, 0.0);
    float things = 0.0, off = 0.0, taken = 0.0;
    for (int i = 0; i < count; i++) {
        float r = sqrt((float(i) + 0.5) / float(count)) * blur, a = turn + float(i) * 2.39996,
            gap = c.z - texture(shadowMap, c.xy + vec2(cos(a), sin(a)) * r).r;
        if (gap > 0.0007) { things += 1.0; off += gap; taken += mix(1.0, far, smoothstep(0.002, 0.007, gap)); }
    }
    return vec2(1.0 - taken / float(count), off / max(things, 1.0));
}

float shadow(vec3 n) {
    float turn = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) * fullTurn;
    return sunAround(onMap(n), 16, shadowBlur, turn, 1.0).x;
}
#else
float shadow(vec3 n) { return colour.a; }
#endif

struct Surface {
    vec3 n;        // normal, towards the eye's side
    vec3 v;        // to the eye
    vec3 h;        // half way between eye and sun
    float facing;  // the sun: 1 straight on, below 0 away
    float edge;    // 0 seen straight on, 1 seen from the side
    float lit;     // share of the sun that no shadow takes
    float open;    // share of the surroundings' light that gets here
    vec3 around;   // the surroundings' light
    bool back;
};

Surface surface() {
    Surface s;
    s.n = normalize(normal);
    s.back = !gl_FrontFacing;
    if (s.back) s.n = -s.n;
    s.v = normalize(eye - place);
    s.h = normalize(sun + s.v);
    s.facing = dot(s.n, sun);
    s.edge = 1.0 - max(dot(s.n, s.v), 0.0);
    s.lit = shadow(s.n);
    s.open = colour.r;
    s.around = mix(groundLight, skyLight, s.n.y * 0.5 + 0.5)
        + vec3(0.17, 0.18, 0.23) * clamp(dot(s.n, vec3(0.78, 0.20, 0.59)) * 0.6 + 0.4, 0.0, 1.0)
        + vec3(0.42, 0.38, 0.38) * clamp(dot(s.n, vec3(-0.35, 0.35, -0.87)) * 0.8 + 0.2, 0.0, 1.0);
    return s;
}

void show(vec3 c, float opacity) {
    // a soft shoulder keeps the folds of white cloth; then linear to sRGB without a power
    vec3 over = max(c - 0.68, 0.0) / 0.32;
    c = clamp(c, 0.0, 0.68) + 0.32 - 0.32 / (1.0 + over * (1.0 + over * (0.5 + over * 0.1667)));
    vec3 a = sqrt(c), b = sqrt(a), d = sqrt(b);
    result = vec4(0.662002687 * a + 0.684122060 * b - 0.323583601 * d - 0.022541147 * c, opacity);
}
