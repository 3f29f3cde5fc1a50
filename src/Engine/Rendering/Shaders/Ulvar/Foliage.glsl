// Grass, leaves and cloth: as scenery, but seen from both sides and moved by the wind. The alpha of a vertex colour says
// how firmly the corner stands: 1 stands still.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma vector _Wind 0.25 1.6 0 0
#pragma keywords PLAIN_ON
#pragma pass cull=none

#ifndef PLAIN_ON
SHARED vec2 uv;
#endif

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    float gust = time.y * _Wind.y - dot(place.xz, vec2(0.21, 0.13));
    float sway = sin(gust) + 0.5 * sin(gust * 2.7 + place.x);
    place.xz += vec2(0.8, 0.6) * sway * _Wind.x * (1.0 - vertexColour.a);
    vec3 colour = vertexColour.rgb * _Color.rgb;
    illuminate(place, normalToWorld(normal.xyz), colour);
    openLight += lightColour.rgb * colour * (0.12 * (1.0 - fogged)); // leaves let some light through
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
