// Draws what has no working shader.

#ifdef VERTEX
void main() {
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
    result = vec4(1.0, 0.0, 0.8, 1.0);
}
#endif
