// Smoke, dust, leaves: what light falls on, from all sides alike.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma queue 3000
#pragma pass blend=alpha depth=read cull=none

SHARED vec2 uv;
SHARED float alpha;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    vec4 colour = vertexColour * _Color;
    illuminate(place, mix(normal.xyz, light.xyz, 0.5), colour.rgb);
    alpha = colour.a;
    uv = inArea(coordinates, _MainTex_Area);
    gl_Position = toPicture(place);
}
#else
void main() {
    vec4 texel = texture(_MainTex, uv);
    result = vec4(shade(texel.rgb).rgb, texel.a * alpha);
}
#endif
