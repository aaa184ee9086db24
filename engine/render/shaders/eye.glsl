uniform sampler2D _MainTex;
uniform sampler2D _GlintTex; // the window in the eye stays on the light's side wherever the eye looks
uniform vec4 _Color;

void main() {
    Surface s = surface(); // its own light, so that it never dies in a shadow
    vec3 own = linear(texture(_MainTex, uv).rgb) * _Color.rgb;
    // past the bridge of the nose the other eye's pupil would be a dark sliver without a white. It goes a little later than the lashes
    float past = dot(along, s.v) * 8.0 - 0.9;
    if (past > 1.0) discard; // nor may its white stand beside the nose
    own = mix(own, vec3(0.50, 0.31, 0.26), clamp(past, 0.0, 1.0));
    vec3 c = own * (0.66 + 0.40 * clamp(s.facing * 0.5 + 0.5, 0.0, 1.0) * mix(0.80, 1.0, s.lit)) * mix(vec3(0.62, 0.46, 0.46), vec3(1.0), s.open);
    c += texture(_GlintTex, uv2).rgb * 1.1 * mix(0.55, 1.0, s.open);
    show(c, 1.0);
}
