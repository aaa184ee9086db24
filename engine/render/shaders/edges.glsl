// Soft edges without more samples. Where light changes abruptly, the run of the edge is followed both ways, and the pixel is mixed with its
// neighbour across the edge: the more, the nearer it is to a step of the staircase. All other pixels stay as they are.
uniform sampler2D picture;
uniform vec3 size; // of the picture, and whether it is shown upside down
out vec4 result;

// single pixels, never mixed ones: those cost a processor four times as much
float light(ivec2 pixel) { return dot(texelFetch(picture, pixel, 0), vec4(0.3, 0.59, 0.11, 0.3)); }
float between(ivec2 pixel, ivec2 across) { return 0.5 * (light(pixel) + light(pixel + across)); }

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    if (size.z > 0.5) here.y = int(size.y) - 1 - here.y;
    float middle = light(here);
    float up = light(here + ivec2(0, 1)), down = light(here - ivec2(0, 1));
    float right = light(here + ivec2(1, 0)), left = light(here - ivec2(1, 0));
    float low = min(middle, min(min(up, down), min(left, right))), high = max(middle, max(max(up, down), max(left, right)));
    if (high - low <= max(0.08, high * 0.17)) discard;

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
    float lone = smoothstep(0.0, 1.0, clamp(abs(around - middle) / (high - low), 0.0, 1.0));
    share = max(share, lone * lone * 0.6);
    ivec2 beyond = clamp(here + across, ivec2(0), ivec2(size.xy) - 1);
    result = mix(texelFetch(picture, here, 0), texelFetch(picture, beyond, 0), share);
}
