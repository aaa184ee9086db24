// The toon materials. Keywords switch their features; pictures of the surroundings are spheres seen from the front.
uniform sampler2D _MainTex, _BottomTex, _DecalTex1, _DecalTex2, _DecalTex3, _BumpMap, _ToonCube, _ReflectCube;
uniform sampler2D _PropertyFactorTex; // how much shine, reflection and rim each place gets
uniform vec4 _Color, _ColorFactor, _Scale, _Cutoff, _SpecColor, _Shininess, _ReflectColor, _FogColor;
uniform vec4 _RimColor, _RimPower, _WrapPower, _LightPower;
uniform vec4 _Hue, _Saturation, _Lightness, _MixingFactor;
uniform vec4 _HueColor, _SaturMin, _SaturRatio, _SaturAdd, _LightMax, _LightRatio, _LightAdd;

#ifdef _DECAL_LAYER_1_UV2_ON
#define FIRST_UV uv2
#else
#define FIRST_UV uv
#endif
#ifdef _DECAL_LAYER_2_UV2_ON
#define SECOND_UV uv2
#else
#define SECOND_UV uv
#endif
#ifdef _DECAL_LAYER_3_UV2_ON
#define THIRD_UV uv2
#else
#define THIRD_UV uv
#endif

vec4 over(vec4 under, vec4 paint) { return under * (1.0 - paint.a) + paint; }
float highest(vec3 c) { return max(c.r, max(c.g, c.b)); }
float lowest(vec3 c) { return min(c.r, min(c.g, c.b)); }
vec2 sphere(vec3 way) { return vec2(0.5 + way.x * 0.5, 0.5 - way.y * 0.5); }

vec4 layers() {
    vec4 paint = texture(_MainTex, uv * _Scale.x);
#ifdef _BOTTOM_LAYER_ON
    paint = over(texture(_BottomTex, uv), paint);
#endif
#if defined(_DECAL_LAYER_1) || defined(_DECAL_LAYER_2) || defined(_DECAL_LAYER_3)
    paint = over(paint, texture(_DecalTex1, FIRST_UV));
#endif
#if defined(_DECAL_LAYER_2) || defined(_DECAL_LAYER_3)
    paint = over(paint, texture(_DecalTex2, SECOND_UV));
#endif
#ifdef _DECAL_LAYER_3
    paint = over(paint, texture(_DecalTex3, THIRD_UV));
#endif
    return vec4(paint.rgb / max(paint.a, 0.004), paint.a);
}

vec3 discolour(vec3 c) {
#if defined(_DISCOLOR_HSL_BLEND)
    vec3 pure = clamp(abs(mod(_Hue.x * 6.0 + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    c *= (_Lightness.x + _Saturation.x * (pure - 0.5) * (1.0 - abs(2.0 * _Lightness.x - 1.0))) * _MixingFactor.x;
#elif defined(_DISCOLOR_HUE_REPLACE)
    float light = highest(c), saturation = 1.0 - lowest(c) / max(light, 0.004);
    if (saturation < _SaturMin.x) saturation = _SaturAdd.x + _SaturRatio.x * saturation;
    if (light > _LightMax.x) light = _LightAdd.x + _LightRatio.x * light;
    vec3 hue = sqrt(_HueColor.rgb), pure = (hue - lowest(hue)) / max(highest(hue) - lowest(hue), 0.004);
    c = mix(vec3(1.0), pure, clamp(saturation, 0.0, 1.0)) * clamp(light, 0.0, 1.0);
#endif
    return c;
}

void main() {
    vec4 paint = layers();
    float opacity = paint.a * _Color.a;
#ifdef _ALPHATEST_ON
    if (opacity < _Cutoff.x) discard;
#endif
#ifndef _ALPHABLEND_ON
    opacity = 1.0;
#endif
    Surface s = surface();
#ifdef _NORMALMAP_ON
    vec3 bump = texture(_BumpMap, uv).rgb * 2.0 - 1.0, way = normalize(along);
    s.n = normalize(way * bump.x + cross(s.n, way) * bump.y + s.n * bump.z);
#endif
    vec3 own = linear(discolour(paint.rgb)) * _Color.rgb * _ColorFactor.x, share = texture(_PropertyFactorTex, uv).rgb;
#ifdef _RIM_WRAP_ON
    float direct = max(dot(s.n, sun) + _WrapPower.x, 0.0) / (1.0 + _WrapPower.x) * _LightPower.x;
#else
    float direct = smoothstep(-0.15, 0.45, dot(s.n, sun));
#endif
    vec3 c = own * (sunLight * direct * mix(0.2, 0.8, s.lit) + s.around * 0.8 * s.open);
#ifdef _TOONMAP_ON
    c *= texture(_ToonCube, sphere(s.n)).rgb;
#endif
#ifdef _SPECULAR_ON
    c += sunLight * _SpecColor.rgb * pow(max(dot(s.n, s.h), 0.0), 1.0 + _Shininess.x * 127.0) * s.lit * share.r;
#endif
#ifdef _REFLECTION_ON
    c += linear(texture(_ReflectCube, sphere(reflect(-s.v, s.n))).rgb) * _ReflectColor.rgb * share.g;
#endif
#ifdef _RIM_WRAP_ON
    c += _RimColor.rgb * pow(max(s.edge, 0.0), _RimPower.x) * share.b;
#endif
#ifdef _FOG_ON
    c = mix(c, _FogColor.rgb, smoothstep(5.0, 40.0, distance(eye, place)));
#endif
    show(c, opacity);
}
