// A character with a line around it: its shape in the line's colour, a little larger, and then itself on top. Both come
// after the sky, which would paint over the line.
#pragma lit
#pragma include Ulvar/Figure.inc
#pragma colour _OutlineColor 1 0.5 0.2 1

#pragma pass queue=510 depth=read cull=none
#ifdef VERTEX
const float width = 2.5; // pixels

void main() {
    gl_Position = toPicture(toWorld(position));
    vec4 along = viewProjection * vec4(normalToWorld(normal.xyz), 0.0);
    vec2 outwards = (along.xy - gl_Position.xy / gl_Position.w * along.w) * picture.xy;
    gl_Position.xy += outwards / max(length(outwards), 1e-6) * (2.0 * width * gl_Position.w) * picture.zw;
}
#else
void main() {
    result = finished(_OutlineColor.rgb, 0.75);
}
#endif

#pragma pass queue=511
#ifdef VERTEX
void main() {
    gl_Position = drawFigure();
}
#else
void main() {
    result = shadeFigure();
}
#endif
