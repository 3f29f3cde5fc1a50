// Ground, buildings and props: a texture and vertex colours in sun, shadow and fog.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1

SHARED vec2 uv;
SHARED vec3 colour;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz));
    uv = inArea(coordinates, _MainTex_Area);
    colour = vertexColour.rgb * _Color.rgb;
    gl_Position = toPicture(place);
}
#else
void main() {
    result = vec4(shade(texture(_MainTex, uv).rgb * colour), 1.0);
}
#endif
