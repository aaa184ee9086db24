// Soft edges without more samples. Where light changes abruptly, the run of the edge is followed both ways, and the pixel is mixed with its
// neighbour across the edge: the more, the nearer it is to a step of the staircase.
uniform sampler2D picture;
uniform vec3 size; // of the picture, and whether it is shown upside down
out vec4 result;

float light(vec4 c) { return dot(c, vec4(0.3, 0.59, 0.11, 0.3)); }
float at(vec2 place) { return light(textureLod(picture, place, 0.0)); }

void main() {
    ivec2 pixel = ivec2(gl_FragCoord.xy);
    if (size.z > 0.5) pixel.y = int(size.y) - 1 - pixel.y;
    vec4 own = texelFetch(picture, pixel, 0);
    float middle = light(own);
    float up = light(texelFetch(picture, pixel + ivec2(0, 1), 0)), down = light(texelFetch(picture, pixel - ivec2(0, 1), 0));
    float right = light(texelFetch(picture, pixel + ivec2(1, 0), 0)), left = light(texelFetch(picture, pixel - ivec2(1, 0), 0));
    float low = min(middle, min(min(up, down), min(left, right))), high = max(middle, max(max(up, down), max(left, right)));
    result = own;
    if (high - low > max(0.08, high * 0.17)) {
        vec2 step = 1.0 / size.xy, here = (vec2(pixel) + 0.5) * step;
        float a = at(here + step), b = at(here - step), c = at(here + vec2(step.x, -step.y)), d = at(here + vec2(-step.x, step.y));
        bool level = abs(up + down - 2.0 * middle) * 2.0 + abs(a + c - 2.0 * right) + abs(b + d - 2.0 * left)
            >= abs(left + right - 2.0 * middle) * 2.0 + abs(a + d - 2.0 * up) + abs(b + c - 2.0 * down);
        float one = level ? down : left, two = level ? up : right;
        bool first = abs(one - middle) >= abs(two - middle);
        vec2 across = level ? vec2(0.0, step.y) : vec2(step.x, 0.0), along = level ? vec2(step.x, 0.0) : vec2(0.0, step.y);
        if (first) across = -across;
        float edge = 0.5 * (middle + (first ? one : two)), steep = 0.25 * max(abs(one - middle), abs(two - middle));

        vec2 line = here + across * 0.5;
        float back = 0.0, forth = 0.0, backLight = 0.0, forthLight = 0.0;
        bool backEnds = false, forthEnds = false;
        for (int i = 0; i < 4 && !(backEnds && forthEnds); i++) {
            float stride = i < 2 ? 1.0 : float(i);
            if (!backEnds) { back += stride; backLight = at(line - along * back) - edge; backEnds = abs(backLight) >= steep; }
            if (!forthEnds) { forth += stride; forthLight = at(line + along * forth) - edge; forthEnds = abs(forthLight) >= steep; }
        }
        float end = back < forth ? backLight : forthLight;
        float share = (end < 0.0) != (middle < edge) ? 0.5 - min(back, forth) / (back + forth) : 0.0;

        // single pixels and thin lines
        float around = ((up + down + left + right) * 2.0 + a + b + c + d) / 12.0;
        float lone = smoothstep(0.0, 1.0, clamp(abs(around - middle) / (high - low), 0.0, 1.0));
        share = max(share, lone * lone * 0.6);
        result = textureLod(picture, here + across * share, 0.0);
    }
}
