// A mark on a surface: bullet holes, scorch marks, signs. Drawn over the surface that it lies on.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma queue 2550
#pragma pass blend=alpha depth=read cull=none offset

SHARED vec2 uv;
SHARED float alpha;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz), vertexColour.rgb * _Color.rgb);
    uv = inArea(coordinates, _MainTex_Area);
    alpha = vertexColour.a * _Color.a;
    gl_Position = toPicture(place);
}
#else
void main() {
    vec4 texel = texture(_MainTex, uv);
    result = vec4(shade(texel.rgb).rgb, texel.a * alpha);
}
#endif
