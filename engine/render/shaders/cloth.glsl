uniform sampler2D _MainTex;   // the fabric, repeating
#ifdef DETAIL
uniform sampler2D _DetailTex; // seams and creases over the whole piece: grey is neutral, opacity is strength
#endif
uniform vec4 _Color, _TrimColor, _Scale, _Gloss;
uniform vec4 _Weave; // 1 / the fabric's own brightness: what is left of it then is its weave; 0 if it is printed
#ifdef DECAL
uniform sampler2D _DecalTex;
uniform vec4 _DecalTexShift;
#endif

#ifdef FULL
uniform float shadowWidth; // what the map covers, in metres

// A hand held before a shirt would leave a stain there: the farther off a thing, the softer and fainter its shadow on cloth.
float softShadow(vec3 n) {
    const float depth = 15.5, // the map's, in metres
        softening = 0.7, softest = 0.17, // the blur for each metre, and the most, in metres
        faintest = 0.3;
    vec3 c = onMap(n);
    float widest = max(softest / shadowWidth, shadowBlur),
        blur = clamp(sunAround(c, 24, widest, 0.0, 1.0).y * depth * softening / shadowWidth, shadowBlur, widest);
    // neighbours turn by very different angles, so that their grain melts away on white cloth too
    float turn = fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584)))) * fullTurn;
    return sunAround(c, 32, blur, turn, faintest).x;
}
#endif

void main() {
    Surface s = surface();
#ifdef FULL
    s.lit = softShadow(s.n);
#endif
    vec3 own = linear(texture(_MainTex, uv * _Scale.x).rgb);
    float weave = _Weave.x > 0.0 ? clamp(dot(own, vec3(0.3, 0.59, 0.11)) * _Weave.x, 0.7, 1.3) : 1.0;
    own = mix(_TrimColor.rgb * mix(weave, 1.0, colour.b), own * _Color.rgb, colour.g);
#ifdef DETAIL
    vec4 detail = texture(_DetailTex, uv2);
    // the sides of a pale fold light each other, with the sky's cool light: warm folds in white cloth looked like stains. The shadow below an
    // edge is painted black, and nothing lights it
    vec3 thrown = clamp(detail.a - detail.rgb * 2.0, vec3(0.0), detail.rgb * 2.5);
    own *= (1.0 - detail.a + detail.rgb * 2.0) / (1.0 - own * vec3(0.52, 0.76, 0.91) * thrown);
    // black cloth shows its folds by what it mirrors: only their crests do, or it would shine in clouds like oilcloth
    float ridge = max(detail.g * 2.0 - detail.a, 0.0);
    ridge *= ridge * 0.24;
    // a painted fold is turned from the sun: with its warm shine down there, blue satin had a brown stain
    float shown = clamp(1.0 + (detail.g * 2.0 - detail.a) * 3.0, 0.0, 1.0);
#else
    const float ridge = 0.0, shown = 1.0;
#endif
#ifdef DECAL
    vec4 decal = texture(_DecalTex, uv2 * _DecalTexShift.zw + _DecalTexShift.xy);
    own = own * (1.0 - decal.a) + linear(decal.rgb);
#endif
    // sleeves and skirts are deep and dark inside; the collars and lapels that are sewn on (blue is 0) show a lining in the light. An outline
    // lets single pixels of the inside through: seen edge-on, it has the outside's light
    float inside = s.back ? min((1.0 - s.edge) * 3.3, 1.0) : 0.0, outside = s.back ? 0.0 : 1.0;
    own = own * (0.90 - 0.45 * colour.b * inside) + 0.015 * inside;
    float facing = s.back ? s.facing * (inside * 2.0 - 1.0) : s.facing;
    float direct = clamp((facing + 0.16) / 1.16, 0.0, 1.0) * mix(0.10, 1.0, s.lit) * 1.06;
    // single numbers are multiplied first: each spares a processor two more products
    vec3 c = sunLight * (direct * ridge) + own * (sunLight * direct + s.around * (0.82 * (s.open * 0.9 + 0.1)));
    // in grey shade yellow turns olive: a sunny top by the window looked like khaki
    c += skyLight * vec3(1.35, 0.88, 0.0) * (max(min(own.r, own.g) - own.b, 0.0) * max(1.0 - direct, 0.0) * s.open);
    // nothing shines on the edge of what faces the floor: between the legs it looked like skin
    // Nor does a long hem that a lifted heel folds over: there the normal is turned away from the eye, which is no edge.
    float rim = clamp(1.0 + 2.0 * dot(s.n, s.v), 0.0, s.edge),
        fuzz = outside * rim * rim * rim * clamp(1.15 + s.n.y * 2.2, 0.0, 1.0);
    c += (own * 0.5 + 0.15) * (fuzz * 0.35 * s.open); // black cloth needs it most, on a dark stage
    float shine = max(dot(s.n, s.h), 0.0);
#ifdef GLOSSY
    shine = power8(power8(shine));
    c += skyLight * (fuzz * 0.25);
#else
    shine = power8(shine) * shine * shine;
#endif
    c += sunLight * (outside * shine * _Gloss.x * s.lit * shown);
    show(c, 1.0);
}
