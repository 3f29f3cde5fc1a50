// A character.
#pragma lit
#pragma include Ulvar/Figure.inc

#ifdef VERTEX
void main() {
    gl_Position = drawFigure();
}
#else
void main() {
    result = shadeFigure();
}
#endif
