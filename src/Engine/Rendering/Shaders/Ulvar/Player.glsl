// A character.
#pragma lit
#pragma include Ulvar/Figure.glsl

#ifdef VERTEX
void main() {
    gl_Position = drawFigure();
}
#else
void main() {
    result = shadeFigure();
}
#endif
