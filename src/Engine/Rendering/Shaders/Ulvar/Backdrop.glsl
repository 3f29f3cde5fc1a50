// The sky of a picture, blurred, which fills the view behind everything and sinks into a colour towards its edges. The mesh is a square from
// -1 to 1, wherever its object stands.
#pragma texture _MainTex black
#pragma colour _EdgeColor 0 0 0 1
#pragma colour _Color 1 1 1 1
#pragma float _Blur 6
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
    vec2 fromGlow = (place - vec2(-0.35, -0.2)) * vec2(0.7, 0.6);
    float shown = _Color.a * max(1.0 - dot(fromGlow, fromGlow), 0.0);
    // A little noise hides the steps between the few dark colours that a screen has.
    float noise = fract(53.0 * fract(dot(gl_FragCoord.xy, vec2(0.067, 0.0058)))) - 0.5;
    result = vec4(mix(_EdgeColor.rgb, textureLod(_MainTex, vec2(place.x * 0.5 + 0.5, 0.97), _Blur).rgb * _Color.rgb, shown) + noise / 255.0, 1.0);
}
#endif
