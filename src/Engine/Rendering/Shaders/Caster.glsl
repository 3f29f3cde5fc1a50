// Draws only depth, as the sun sees it.

#ifdef VERTEX
void main() {
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
}
#endif
