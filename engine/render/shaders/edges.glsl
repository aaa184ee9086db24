// Soft edges without more samples. Where light changes abruptly, the run of the edge is followed both ways, and the pixel is mixed with its
// neighbour across the edge: the more, the nearer it is to a step of the staircase. All other pixels stay as they are.
uniform sampler2D picture;
uniform vec3 size; // of the picture, and whether it is shown upside down
out vec4 result;

// Skin is often just as light as the pale wall behind it, but always warmer.
const vec4 LIGHT = vec4(0.3, 0.59, 0.11, 0.3), WARMTH = vec4(0.5, 0.0, -0.5, 0.0);
vec4 sense = LIGHT; // the one of both that tells more here

// single pixels, never mixed ones: those cost a processor four times as much
vec2 both(ivec2 pixel) {
    vec4 colour = texelFetch(picture, pixel, 0);
    return vec2(dot(colour, LIGHT), dot(colour, WARMTH));
}
float light(ivec2 pixel) { return dot(texelFetch(picture, pixel, 0), sense); }
float between(ivec2 pixel, ivec2 across) { return 0.5 * (light(pixel) + light(pixel + across)); }

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    if (size.z > 0.5) here.y = int(size.y) - 1 - here.y;
    vec2 own = both(here), above = both(here + ivec2(0, 1)), below = both(here - ivec2(0, 1));
    vec2 after = both(here + ivec2(1, 0)), before = both(here - ivec2(1, 0));
    vec2 low = min(own, min(min(above, below), min(before, after))), high = max(own, max(max(above, below), max(before, after)));

    // A faint outline is a step on one side only. Faint strands, freckles and folds change on both, and stay as they are.
    vec2 rise = max(abs(abs(above - own) - abs(below - own)), abs(abs(after - own) - abs(before - own)));
    bool strong = high.x - low.x > max(0.08, high.x * 0.17);
    if (!strong && max(rise.x, rise.y) <= 0.05) discard;

    bool lit = strong || rise.x >= rise.y;
    sense = lit ? LIGHT : WARMTH;
    float middle = lit ? own.x : own.y, contrast = lit ? high.x - low.x : high.y - low.y;
    float up = lit ? above.x : above.y, down = lit ? below.x : below.y;
    float right = lit ? after.x : after.y, left = lit ? before.x : before.y;
    float a = light(here + 1), b = light(here - 1), c = light(here + ivec2(1, -1)), d = light(here + ivec2(-1, 1));
    bool level = abs(up + down - 2.0 * middle) * 2.0 + abs(a + c - 2.0 * right) + abs(b + d - 2.0 * left)
        >= abs(left + right - 2.0 * middle) * 2.0 + abs(a + d - 2.0 * up) + abs(b + c - 2.0 * down);
    float one = level ? down : left, two = level ? up : right;
    bool first = abs(one - middle) >= abs(two - middle);
    ivec2 across = level ? ivec2(0, 1) : ivec2(1, 0), along = ivec2(1) - across;
    if (first) across = -across;
    float edge = 0.5 * (middle + (first ? one : two)), steep = 0.25 * max(abs(one - middle), abs(two - middle));

    int back = 0, forth = 0;
    float backLight = 0.0, forthLight = 0.0;
    bool backEnds = false, forthEnds = false;
    for (int i = 0; i < 4; i++) {
        int stride = max(i, 1);
        if (!backEnds) { back += stride; backLight = between(here - along * back, across) - edge; backEnds = abs(backLight) >= steep; }
        if (!forthEnds) { forth += stride; forthLight = between(here + along * forth, across) - edge; forthEnds = abs(forthLight) >= steep; }
    }
    float end = back < forth ? backLight : forthLight;
    float share = (end < 0.0) != (middle < edge) ? 0.5 - float(min(back, forth)) / float(back + forth) : 0.0;

    // single pixels and thin lines
    float around = ((up + down + left + right) * 2.0 + a + b + c + d) / 12.0;
    float lone = smoothstep(0.0, 1.0, clamp(abs(around - middle) / contrast, 0.0, 1.0));
    share = max(share, lone * lone * 0.6);
    ivec2 beyond = clamp(here + across, ivec2(0), ivec2(size.xy) - 1);
    result = mix(texelFetch(picture, here, 0), texelFetch(picture, beyond, 0), share);
}
