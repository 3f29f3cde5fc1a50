// Ground, buildings and props: a texture and vertex colours in sun, shadow and fog.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma keywords PLAIN_ON

#ifndef PLAIN_ON
SHARED vec2 uv;
#endif

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz), vertexColour.rgb * _Color.rgb);
#ifndef PLAIN_ON
    uv = inArea(coordinates, _MainTex_Area);
#endif
    gl_Position = toPicture(place);
}
#else
void main() {
#ifdef PLAIN_ON
    result = shade(vec3(1.0));
#else
    result = shade(texture(_MainTex, uv).rgb);
#endif
}
#endif
