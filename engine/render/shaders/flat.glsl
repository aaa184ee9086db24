uniform sampler2D _MainTex; // a picture as it is, in no light
uniform vec4 _Color;

void main() {
    vec4 paint = texture(_MainTex, uv);
    result = vec4(paint.rgb / max(paint.a, 0.004) * sqrt(_Color.rgb) * colour.rgb, paint.a * _Color.a);
}
