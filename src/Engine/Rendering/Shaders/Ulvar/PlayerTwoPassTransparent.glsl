// A character that fades as a whole: the first pass finds what is nearest, so that nothing shows through itself.
#pragma lit
#pragma include Ulvar/Figure.inc
#pragma float _Alpha 1
#pragma queue 2900

#ifdef VERTEX
void main() {
    gl_Position = drawFigure();
}
#endif

#pragma pass colour=off
#ifdef FRAGMENT
void main() {
    result = vec4(0.0);
}
#endif

#pragma pass queue=1 blend=alpha depth=read
#ifdef FRAGMENT
void main() {
    result = vec4(shadeFigure().rgb, _Alpha);
}
#endif
