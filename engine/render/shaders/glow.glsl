uniform sampler2D _MainTex; // light itself, and soft shades on the floor
uniform vec4 _Color;

void main() {
    vec4 paint = texture(_MainTex, uv);
#ifdef SPARKS
    show(linear(paint.rgb / max(paint.a, 0.004) * colour.rgb) * 1.45, paint.a * colour.a);
#else
    show(linear(paint.rgb / max(paint.a, 0.004)) * _Color.rgb * 1.45, paint.a * _Color.a);
#endif
}
