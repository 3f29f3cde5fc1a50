// A picture that fills the view behind everything, and sinks into a colour towards its edges. The mesh is a square from
// -1 to 1, wherever its object stands.
#pragma texture _MainTex black
#pragma colour _EdgeColor 0 0 0 1
#pragma colour _Color 1 1 1 1
#pragma queue 2500
#pragma pass depth=read cull=none

SHARED vec2 place;

#ifdef VERTEX
void main() {
    place = position.xy;
    gl_Position = vec4(position.xy, 0.99999, 1.0);
}
#else
void main() {
    float shown = _Color.a * (1.0 - 0.35 * dot(place, place));
    // A little noise hides the steps between the few dark colours that a screen has.
    float noise = fract(53.0 * fract(dot(gl_FragCoord.xy, vec2(0.067, 0.0058)))) - 0.5;
    result = vec4(mix(_EdgeColor.rgb, texture(_MainTex, place * 0.5 + 0.5).rgb * _Color.rgb, shown) + noise / 255.0, 1.0);
}
#endif
