// Steel, varnished wood and glass: the sun glints on it, and the sky shows at a low angle. The alpha of the vertex colour
// says how dull the surface is: 1 has no shine at all.
#pragma lit

SHARED vec3 outwards;
SHARED vec3 sight;
SHARED float gloss;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    outwards = normalToWorld(normal.xyz);
    sight = place - eye.xyz;
    gloss = 1.0 - vertexColour.a;
    illuminate(place, outwards, vertexColour.rgb);
    gl_Position = toPicture(place);
}
#else
uniform samplerCube ulvarWeaponCube;

void main() {
    vec3 mirrored = reflect(normalize(sight), normalize(outwards));
    float low = 1.0 - abs(dot(mirrored, normalize(outwards)));
    float open = openness();
    float sun = max(dot(mirrored, light.xyz), 0.0);
    sun *= sun * sun;
    sun *= sun * sun;
    sun *= sun;
    vec3 sky = skyTowards(mirrored) * smoothstep(-0.3, 0.4, mirrored.y);
    vec3 shine = mirroredIn(ulvarWeaponCube, mirrored, sky) * (0.3 + 0.7 * low * low) + lightColour.rgb * (open * sun * 2.0);
    result = finished(throughFog(litBy(open) + shine * gloss), 0.1);
}
#endif
