// Lamplight in the air and on surfaces: it adds to what is behind it, and warms nothing.
#pragma keywords HEAT_ON
#pragma queue 3000
#pragma pass blend=add depth=read offset

SHARED vec4 colour;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    float share = clamp((length(place - eye.xyz) - fog.x) * fog.y, 0.0, 1.0) * fog.z;
    colour = vertexColour * (1.0 - share);
    gl_Position = toPicture(place);
}
#else
void main() {
#ifdef HEAT_ON
    result = vec4(0.0);
#else
    result = colour;
#endif
}
#endif
