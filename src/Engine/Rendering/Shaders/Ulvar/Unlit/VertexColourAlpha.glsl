// The colour and alpha of the vertices, over everything: fades, lines and marks.
#pragma queue 3000
#pragma pass blend=alpha depth=none cull=none

SHARED vec4 colour;

#ifdef VERTEX
void main() {
    colour = vertexColour;
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
    result = colour;
}
#endif
