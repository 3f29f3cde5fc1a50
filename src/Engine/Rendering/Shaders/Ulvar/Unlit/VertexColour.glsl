// The colour of the vertices, whatever the light: screens, lamps, and what hides everything behind it. None of it is warm.
#pragma keywords HEAT_ON
#pragma pass cull=none

SHARED vec3 colour;

#ifdef VERTEX
void main() {
    colour = vertexColour.rgb;
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
#ifdef HEAT_ON
    result = vec4(vec3(0.2 * dot(colour, vec3(0.3, 0.5, 0.2))), 1.0);
#else
    result = vec4(colour, 1.0);
#endif
}
#endif
