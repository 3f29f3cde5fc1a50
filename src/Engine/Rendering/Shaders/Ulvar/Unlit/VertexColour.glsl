// The colour of the vertices, whatever the light: screens, lamps, and what hides everything behind it.
#pragma pass cull=none

SHARED vec3 colour;

#ifdef VERTEX
void main() {
    colour = vertexColour.rgb;
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
    result = vec4(colour, 1.0);
}
#endif
