// Meadows, fields and roads from close by: the colour of the corners, with lush and dry patches and small flecks.
// Ice also mirrors the sun or the moon in a long gleam. The alpha of its vertex colour says how dull it is: 1 is snow.
#pragma lit
#pragma keywords ICE_ON
#pragma include Ulvar/Pattern.inc

SHARED vec2 onMap;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    illuminate(place, normalToWorld(normal.xyz), vertexColour.rgb);
#if defined(ICE_ON) && !defined(HEAT_ON)
    vec3 aside = normalize(place - eye.xyz) * vec3(1.0, -1.0, 1.0) - light.xyz;
    float mirrored = max(1.0 - dot(aside * aside, vec3(14.0, 2.5, 14.0)), 0.0) * (1.0 - light.w);
    openLight += lightColour.rgb * (mirrored * mirrored * (0.4 - 0.15 * vertexColour.a));
#endif
    // Drawn out from front to back, since land is seen from low angles; turned, so that no edge runs level.
    onMap = mat2(0.94, 0.34, -0.34, 0.94) * (place.xz * vec2(1.0, 0.55));
    gl_Position = toPicture(place);
}
#else
void main() {
    float fine = rolling(onMap * 2.3);
    float growth = rolling(onMap * 0.3) + 0.3 * (fine - 0.5);
    vec3 patches = vec3(-0.075, -0.045, -0.04) * above(growth, 0.58) + vec3(0.07, 0.045, 0.02) * above(-growth, -0.36);
    float flecks = 0.05 * above(-fine, -0.16) - 0.07 * above(fine, 0.82);
    result = shade(1.0 + patches * legible(onMap) + flecks * legible(onMap * 3.0));
}
#endif
