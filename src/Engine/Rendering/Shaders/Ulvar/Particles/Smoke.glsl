// Smoke, dust, leaves: what light falls on, from all sides alike.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma queue 3000
#pragma pass blend=alpha depth=read cull=none

SHARED vec2 uv;
SHARED vec4 colour;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, mix(normal.xyz, light.xyz, 0.5));
    uv = inArea(coordinates, _MainTex_Area);
    colour = vertexColour * _Color;
    gl_Position = toPicture(place);
}
#else
void main() {
    vec4 seen = texture(_MainTex, uv) * colour;
    result = vec4(shade(seen.rgb), seen.a);
}
#endif
