// Scenery in a level that only a torch lights: damp stone, which throws its beam back.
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
#if defined(SPOT_ON) && !defined(HEAT_ON)
    vec3 between = normalize(normalize(light.xyz - worldPlace) + normalize(eye.xyz - worldPlace));
    float shine = pow(max(dot(normalize(facing), between), 0.0), 60.0);
    result.rgb += lightColour.rgb * 0.35 * shine * openness();
#endif
}
#endif
