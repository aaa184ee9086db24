uniform sampler2D _MainTex;
uniform sampler2D _MaskTex; // gloss, unlit, no hard shadow
uniform vec4 _Color, _ScalpColor;
#ifdef LAYERS
uniform sampler2D _MouthTex, _EyelineTex, _MixTex;
uniform vec4 _MouthArea; // corner and size of the part that _MouthTex and _MixTex cover
const vec2 nose = vec2(0.5, 0.53); // its underside on the paint
vec3 over(vec3 under, vec4 paint) { return under * (1.0 - paint.a) + paint.rgb; }
#endif

void main() {
    Surface s = surface();
    vec3 mask = texture(_MaskTex, uv).rgb;
    vec3 paint = texture(_MainTex, uv).rgb;
    float gloss = mask.r;
#ifdef LAYERS
    vec4 lid = texture(_EyelineTex, uv);
    paint = over(paint, lid);
    gloss += lid.a * 0.45; // eyeshadow shimmers, lipstick shines more than bare lips
    vec2 mouth = (uv - _MouthArea.xy) / _MouthArea.zw;
    if (mouth == clamp(mouth, 0.0, 1.0)) {
        vec4 stick = texture(_MixTex, mouth);
        paint = over(over(paint, texture(_MouthTex, mouth)), stick);
        gloss *= 1.0 + stick.a * 0.6;
    }
#endif
    vec3 own = linear(paint) * _Color.rgb;
#ifdef LAYERS
    // from across a room, nostrils and the shade about them would be one dark dot
    vec2 nostrils = (uv - nose) * vec2(11.0, 18.0);
    own *= 1.0 + clamp(dFdx(uv.x) * 130.0 - 1.1, 0.0, 0.3) * max(1.0 - dot(nostrils, nostrils), 0.0);
#endif
    own = mix(own, own * vec3(1.05, 0.80, 0.76), 1.0 - colour.g);
    own = mix(_ScalpColor.rgb * 0.6, own, colour.b);
    float open = mix(s.open, 1.0, mask.b * 0.55);
    float lit = mix(s.lit, 1.0, mask.b * 0.85 * step(0.0, s.facing));

    // light wanders a little under the skin, red the furthest
    vec3 direct = clamp((vec3(s.facing) + vec3(0.38, 0.236, 0.198)) / 1.38, 0.0, 1.0) * mix(vec3(0.70, 0.50, 0.45), vec3(1.0), lit);
    vec3 reach = mix(vec3(open * 0.9 + 0.1), vec3(1.0), vec3(0.22, 0.04, 0.0));
    // the side away from the sun gets less of all light, and glows
    vec3 form = mix(vec3(0.82, 0.71, 0.66), vec3(1.12), max(clamp(s.facing * 0.75 + 0.6, 0.0, 1.0), mask.b * 0.7));
    // the room sends light back to what is turned from the sun, and fair skin spreads it. The rim of a cheek or jaw takes less, and stays round
    form += (0.24 + 0.46 * own.r) * clamp(0.28 - 0.9 * s.facing, 0.0, 1.0) * (1.0 - s.edge * s.edge);
    vec3 c = own * (sunLight * direct + s.around * reach * form * vec3(1.10, 0.97, 0.90));
    float edge2 = s.edge * s.edge;
    c += own * edge2 * s.edge * sqrt(s.edge) * 0.30 * mix(0.5, 1.0, lit) * open;
    float shine = power8(max(dot(s.n, s.h), 0.0)), sharp = shine * shine * shine;
    c += sunLight * (sharp * 0.055 + sharp * sharp * sharp * sharp * 0.35 * gloss) * lit;
    c = mix(c, linear(paint) * (0.80 + 0.34 * clamp(s.facing * 0.6 + 0.4, 0.0, 1.0) * mix(0.75, 1.0, lit)), mask.g * 0.75);
    show(c, 1.0);
}
