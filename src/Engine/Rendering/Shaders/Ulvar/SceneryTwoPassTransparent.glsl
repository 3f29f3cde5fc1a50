// Scenery that fades as a whole: the first pass finds what is nearest, so that nothing shows through itself.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma float _Alpha 1
#pragma queue 2900

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz), vertexColour.rgb * _Color.rgb);
    uv = inArea(coordinates, _MainTex_Area);
    gl_Position = toPicture(place);
}
#endif

#pragma pass colour=off
#ifdef FRAGMENT
void main() {
    result = vec4(0.0);
}
#endif

#pragma pass queue=1 blend=alpha depth=read
#ifdef FRAGMENT
void main() {
    result = vec4(shade(texture(_MainTex, uv).rgb).rgb, _Alpha);
}
#endif
