// Copies a texture as it is.
#pragma texture _MainTex black
#pragma pass depth=none cull=none

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    uv = coordinates;
    gl_Position = toPicture(position);
}
#else
void main() {
    result = texture(_MainTex, uv);
}
#endif
