layout(location = 0) in vec3 inPlace;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec3 inTangent;
layout(location = 3) in vec2 inUv;
layout(location = 4) in vec2 inUv2;
layout(location = 5) in vec4 inColour;
layout(location = 6) in vec4 inBones;
layout(location = 7) in vec4 inWeights;

uniform mat4 world;
uniform mat4 view;
out vec3 place, along;
out vec2 uv, uv2;
centroid out vec3 normal;
centroid out vec4 colour;

#ifdef BONES
uniform vec4 bones[BONES * 3]; // three rows a bone: what becomes of x, y and z
uniform float lowest;
#ifdef FOR_CLOTH
uniform vec3 forearms[4]; // elbow and palm of both
uniform vec2 unshaded;    // the first and the last bone of head and arms

// How near the clothes are to a forearm: 1 where it lies on them, 0 from 16 cm on.
float nearness(vec3 elbow, vec3 palm) {
    vec3 arm = palm - elbow, to = elbow - place;
    float off = length(to - arm * clamp(dot(to, arm) / dot(arm, arm), -1.0, 0.0)), near = clamp((0.16 - off) / 0.11, 0.0, 1.0);
    return near * near;
}
#endif
#endif

void main() {
    vec4 p = vec4(inPlace, 1.0);
    vec3 n = inNormal, t = inTangent;
#ifdef BONES
    ivec4 at = ivec4(inBones) * 3;
    vec4 share = inWeights / max(dot(inWeights, vec4(1.0)), 1.0);
    vec4 x = bones[at.x] * share.x + bones[at.y] * share.y + bones[at.z] * share.z + bones[at.w] * share.w;
    vec4 y = bones[at.x + 1] * share.x + bones[at.y + 1] * share.y + bones[at.z + 1] * share.z + bones[at.w + 1] * share.w;
    vec4 z = bones[at.x + 2] * share.x + bones[at.y + 2] * share.y + bones[at.z + 2] * share.z + bones[at.w + 2] * share.w;
    n = vec3(dot(x.xyz, n), dot(y.xyz, n), dot(z.xyz, n));
    t = vec3(dot(x.xyz, t), dot(y.xyz, t), dot(z.xyz, t));
    p = vec4(dot(x, p), dot(y, p), dot(z, p), 1.0);
    p.y = max(p.y, lowest);
#endif
    p = world * p;
    place = p.xyz;
    normal = mat3(world) * n;
    along = mat3(world) * t;
    uv = inUv;
    uv2 = inUv2;
    colour = inColour;
#if defined(BONES) && defined(FOR_CLOTH)
    // an arm before the chest takes light from it, or a sleeve would melt into the same cloth behind
    float body = 1.0 - dot(share, step(unshaded.x, inBones) * step(inBones, vec4(unshaded.y)));
    colour.ra *= 1.0 - 0.6 * body * max(nearness(forearms[0], forearms[1]), nearness(forearms[2], forearms[3]));
#endif
    gl_Position = view * p;
}
