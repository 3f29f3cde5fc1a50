// A character with a line around it: its shape in the line's colour, moved four ways, and then itself on top. All that comes
// after the sky, which would paint over the line.
#pragma lit
#pragma include Ulvar/Figure.inc
#pragma colour _OutlineColor 1 0.5 0.2 1

#pragma pass queue=510 depth=read cull=none
#define MOVED vec2(1.0, 0.0)
#pragma include Ulvar/Silhouette.inc

#pragma pass queue=510 depth=read cull=none
#define MOVED vec2(-1.0, 0.0)
#pragma include Ulvar/Silhouette.inc

#pragma pass queue=510 depth=read cull=none
#define MOVED vec2(0.0, 1.0)
#pragma include Ulvar/Silhouette.inc

#pragma pass queue=510 depth=read cull=none
#define MOVED vec2(0.0, -1.0)
#pragma include Ulvar/Silhouette.inc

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
