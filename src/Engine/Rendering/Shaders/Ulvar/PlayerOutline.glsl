// A character with a line around it: its shape in the line's colour, moved four ways, and then itself on top.
#pragma lit
#pragma include Ulvar/Figure.glsl
#pragma colour _OutlineColor 1 0.5 0.2 1

#pragma pass queue=400 depth=read cull=none
#define MOVED vec2(1.0, 0.0)
#pragma include Ulvar/Silhouette.glsl

#pragma pass queue=400 depth=read cull=none
#define MOVED vec2(-1.0, 0.0)
#pragma include Ulvar/Silhouette.glsl

#pragma pass queue=400 depth=read cull=none
#define MOVED vec2(0.0, 1.0)
#pragma include Ulvar/Silhouette.glsl

#pragma pass queue=400 depth=read cull=none
#define MOVED vec2(0.0, -1.0)
#pragma include Ulvar/Silhouette.glsl

#pragma pass queue=401
#ifdef VERTEX
void main() {
    gl_Position = drawFigure();
}
#else
void main() {
    result = shadeFigure();
}
#endif
