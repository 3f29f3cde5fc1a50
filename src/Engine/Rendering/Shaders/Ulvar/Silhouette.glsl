// A character's shape in one colour, moved by some pixels.

#ifdef VERTEX
void main() {
    gl_Position = toPicture(toWorld(position));
    gl_Position.xy += MOVED * 5.0 * picture.zw * gl_Position.w;
}
#else
void main() {
    result = vec4(_OutlineColor.rgb, 1.0);
}
#endif
