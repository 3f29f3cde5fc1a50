// What all elements of the user interface share. Both of their colours arrive halved: 0.5 stands for full.
#pragma colour _TintColor 0.5 0.5 0.5 0.5
#pragma float _Pressed 0
#pragma float _UIScale 1
#pragma keywords VERTEX_COLOUR_ON VERTEX_COLOUR_OFF
#pragma queue 3000

SHARED vec2 uv;
SHARED vec4 tint;

#ifdef VERTEX
void main() {
    uv = coordinates;
    tint = _TintColor * 2.0;
#ifdef VERTEX_COLOUR_ON
    tint *= vertexColour * 2.0;
#endif
    tint.rgb *= 1.0 - 0.25 * _Pressed;
    gl_Position = toPicture(toWorld(position));
}
#endif
