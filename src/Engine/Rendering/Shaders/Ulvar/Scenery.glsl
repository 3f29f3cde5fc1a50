// Ground, buildings and props: a texture and vertex colours in sun, shadow and fog.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz), vertexColour.rgb * _Color.rgb);
    uv = inArea(coordinates, _MainTex_Area);
    gl_Position = toPicture(place);
}
#else
void main() {
    result = shade(texture(_MainTex, uv).rgb);
}
#endif
