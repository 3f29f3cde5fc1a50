// Still or slowly flowing water: facets that tilt with the waves, ripple, mirror the sky and glint in the sun.
#pragma lit
#pragma colour _Color 0.06 0.28 0.38 0.92
#pragma float _WaveHeight 0.06
#pragma queue 2600
#pragma include Ulvar/Pattern.inc
#pragma pass blend=alpha

SHARED vec3 away;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    float wave = sin(time.y * 1.1 + place.x * 0.9) + sin(time.y * 0.8 + place.z * 1.1 + place.x * 0.3);
    place.y += wave * _WaveHeight;
    illuminate(place, vec3(0.0, 1.0, 0.0), _Color.rgb);
    away = place - eye.xyz;
    gl_Position = toPicture(place);
}
#else
uniform samplerCube ulvarEnvironmentCube;

void main() {
    vec3 sight = normalize(away);
    vec3 facet = normalize(cross(dFdx(away), dFdy(away)));
    facet *= sign(facet.y);
    vec3 mirrored = reflect(sight, facet);
    mirrored.y = abs(mirrored.y);
    float grazing = 1.0 - max(dot(-sight, facet), 0.0);
    float mirror = 0.04 + 0.96 * grazing * grazing * grazing * grazing * grazing * grazing;
    vec3 colour = mix(litBy(openness()), mirroredIn(ulvarEnvironmentCube, mirrored, skyTowards(mirrored)), mirror);
    vec2 ripples = (away.xz + eye.xz) * vec2(0.55, 0.9);
    float crests = rolling(ripples + time.y * vec2(0.22, 0.1)) + rolling(ripples * 1.7 - time.y * vec2(0.1, 0.3));
    colour *= 1.0 + (0.2 * above(crests, 1.42) - 0.06 * above(-crests, -0.72)) * legible(ripples);
    vec3 fromSun = (mirrored - light.xyz) * vec3(1.0, 0.45, 1.0); // waves draw the sun's path out towards the eye
    float sun = max(1.0 - 8.0 * dot(fromSun, fromSun), 0.0);
    vec2 wavelets = ripples * 4.3;
    float chop = rolling(wavelets - time.y * vec2(0.5, 0.3)) + rolling(wavelets * 1.7 + time.y * vec2(0.3, 0.6)) - 1.0;
    float glints = above(sun * (crests + chop * legible(wavelets)), 1.15);
    colour += lightColour.rgb * mix(0.5 * sun * sun, 1.6 * glints, legible(ripples)) * (1.0 - light.w);
    result = vec4(finished(throughFog(colour), 0.05).rgb, mix(_Color.a, 1.0, mirror));
}
#endif
