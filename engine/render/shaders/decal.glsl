uniform sampler2D _MainTex; // lashes and brows lie on the skin
uniform vec4 _Color;

void main() {
    vec4 paint = texture(_MainTex, clamp(uv, 0.02, 0.98)); // at its very edge, the opposite one would show as a speck beside the eye
    if (paint.a < 0.09) discard;
    Surface s = surface();
    // far lashes would stand free beside the bridge of the nose
    float seen = 1.0 - clamp(dot(along, s.v) * 8.0, 0.0, 1.0);
    if (seen < 0.04) discard;
    show(linear(paint.rgb / paint.a) * _Color.rgb * (0.55 + 0.5 * clamp(s.facing * 0.5 + 0.5, 0.0, 1.0) * mix(0.6, 1.0, s.lit)), paint.a * _Color.a * seen);
}
