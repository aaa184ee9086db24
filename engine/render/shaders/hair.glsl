uniform sampler2D _MainTex; // light and dark strands, shift of the shine, sparkle, soft roots and tips
uniform vec4 _Color, _Gloss;
uniform float least;        // what has less opacity is left out
#ifdef DYED
uniform sampler2D _DyeTex;  // the colour of each place of the hairstyle, in place of _Color
#endif

void main() {
    vec4 strand = texture(_MainTex, uv);
    strand.rgb /= max(strand.a, 0.004);
    if (colour.g < 0.5) strand.a = 1.0;
    // where hair thins out, strands end one after another
    strand.a *= clamp(colour.b * 2.0 - strand.b, 0.0, 1.0);
    // upright curls make the outline woolly. Before the hair that they stand on they would be seams
    if (colour.g > 0.1 && colour.g < 0.5) strand.a *= clamp(2.0 - 5.0 * dot(normalize(normal), normalize(eye - place)), 0.0, 1.0);
    if (strand.a < least) discard;
    Surface s = surface();
    // a lock has no other side: it darkens by degrees as it turns away, or every fold would show as a shard
    if (s.back) { s.n = -s.n; s.facing = -s.facing; }
    float outside = smoothstep(-0.75, 0.0, dot(s.n, s.v));
    s.edge = 1.0 - abs(dot(s.n, s.v));
    s.open *= mix(0.85, 1.0, outside);
    vec3 way = normalize(along - s.n * dot(along, s.n) * 0.7);
    float shift = strand.g - 0.5;

#ifdef DYED
    vec3 tint = linear(texture(_DyeTex, uv2).rgb);
#else
    vec3 tint = _Color.rgb;
#endif
    // fair hair keeps room for its shine, shows its strands more, and is richer in colour where it is deep
    float fair = dot(tint, vec3(0.3, 0.59, 0.11));
    vec3 dye = tint / (1.0 + 0.6 * fair);
    float tone = max(0.94 + (strand.r - 0.46) * (1.2 + 0.3 * fair), 0.3);
    vec3 own = dye * tone * mix(0.75 + 0.25 * sqrt(dye), vec3(1.0), min(tone * s.open, 1.0));

    // two lights run across the strands: a narrow pale one and a broad one in the hair's own colour, further from the roots. Where hair lies
    // level they are at one place, or one side of a parting would be bright and the other dark
    float steep = min(2.0 * abs(way.y), 1.0);
    float a = dot(normalize(way + s.n * (0.10 * steep + shift * 0.55)), s.h), b = dot(normalize(way + s.n * (shift * 0.65 - 0.16 * steep)), s.h);
    a = power8(max(1.0 - a * a, 0.0));
    b = max(1.0 - b * b, 0.0);
    float pale = power8(a) / max(a, 0.01) * _Gloss.x * 5.0;
    float broad = power8(b) * b * b * b * b * _Gloss.x * 5.0;
    float down = dot(way, sun);
    float direct = clamp(s.facing * 0.62 + 0.38, 0.2, 1.0) * mix(0.28, 1.0, s.lit) * (0.55 + 0.45 * sqrt(max(1.0 - down * down, 0.0)));
    float seen = smoothstep(-0.15, 0.45, s.facing) * mix(0.15, 1.0, s.lit) * s.open * outside;
    vec3 c = own * (sunLight * direct * s.open + s.around * (s.open * 0.85 + 0.05));
    // the pale light would lie on black hair like dust
    float white = mix(0.03, 0.30, smoothstep(0.0, 0.16, fair));
    c += (mix(dye * 1.5, vec3(1.0, 0.93, 0.85), white) * pale * 0.36 + (dye * 1.6 + 0.07 * white) * broad * 0.42 * (0.35 + strand.b)) * seen * sunLight;
    c += own * s.edge * s.edge * s.edge * 0.5 * s.open;
    float light = dot(c, vec3(0.3, 0.59, 0.11));
    c = mix(vec3(light), c, 0.90);
    // golden hair turns to honey in the shade: merely darker, it would be khaki
    float golden = smoothstep(0.05, 0.25, min(tint.r - tint.g, tint.g - tint.b));
    c *= mix(vec3(1.16, 0.97, 0.75), vec3(1.0), max(1.0 - golden, smoothstep(0.35, 1.1, light / max(fair, 0.01))));
    show(c, smoothstep(0.10, 0.75, strand.a));
}
