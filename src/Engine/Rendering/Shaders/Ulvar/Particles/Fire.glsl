// Flames and sparks: they shine, and add to what is behind them.
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma queue 3000
#pragma pass blend=add depth=read cull=none

SHARED vec2 uv;
SHARED vec4 colour;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    uv = inArea(coordinates, _MainTex_Area);
    float share = clamp((length(place - eye.xyz) - fog.x) * fog.y, 0.0, 1.0) * fog.z;
    colour = vertexColour * _Color * (1.0 - share);
    gl_Position = toPicture(place);
}
#else
void main() {
    vec4 seen = texture(_MainTex, uv) * colour;
    result = vec4(seen.rgb, seen.a);
}
#endif
