// A puddle that spreads: it covers where its texture is brighter than the edge. Without a texture it is round.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 0.32 0.03 0.03 1
#pragma float _EdgeMin 0.9
#pragma float _EdgeSoft 0.06
#pragma float _Alpha 1
#pragma queue 2550
#pragma pass blend=alpha depth=read cull=none offset

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, vec3(0.0, 1.0, 0.0), _Color.rgb);
    uv = coordinates;
    gl_Position = toPicture(place);
}
#else
void main() {
    vec2 out1 = (uv - 0.5) * 2.0;
    float wave = 0.08 * sin(atan(out1.y, out1.x) * 5.0) + 0.05 * sin(atan(out1.y, out1.x) * 9.0 + 1.0);
    float depth = (1.0 - length(out1) - wave) * texture(_MainTex, inArea(uv, _MainTex_Area)).r;
    float cover = smoothstep(_EdgeMin, _EdgeMin + _EdgeSoft, depth);
    vec3 glint = openLight * 0.8 * smoothstep(_EdgeMin + 0.1, _EdgeMin + 0.3, depth);
    result = vec4(shade(vec3(1.0)).rgb + glint * 0.3, cover * _Alpha * _Color.a);
}
#endif
