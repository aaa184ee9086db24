uniform sampler2D _MainTex;
uniform vec4 _Color, _Scale, _Gloss, _Glow, _Cutoff, _MainTexShift;

void main() {
    vec4 paint = texture(_MainTex, uv * _Scale.x + _MainTexShift.xy);
    if (paint.a < _Cutoff.x) discard; // or it would hide what lies behind
    float opacity = _Cutoff.x > 0.1 ? 1.0 : paint.a; // half a pixel of whatever was drawn before is a pale rim
    Surface s = surface();
    vec3 own = linear(paint.rgb / max(paint.a, 0.004)) * _Color.rgb;
    float direct = clamp((s.facing + 0.15) / 1.15, 0.0, 1.0) * mix(0.35, 1.0, s.lit);
    vec3 c = own * (sunLight * direct * 0.86 + s.around * s.open * 1.04);
    float edge2 = s.edge * s.edge;
    float shine = power8(max(dot(s.n, s.h), 0.0));
    c += (sunLight * shine * shine * shine * shine * s.lit + skyLight * edge2 * edge2 * 0.5) * _Gloss.x;
    show(mix(c, own * 1.45, _Glow.x), opacity * _Color.a);
}
