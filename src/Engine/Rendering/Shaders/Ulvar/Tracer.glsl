// The streak of a shot: bright along its middle line, and never thinner than the eye can follow.
#pragma colour _Color 1 1 1 1
#pragma queue 3100
#pragma pass blend=add depth=read cull=none

uniform vec4 cameraParams;  // field of view, and the least width of a streak at a metre's distance

SHARED vec2 uv;
SHARED vec4 colour;

#ifdef VERTEX
void main() {
    uv = coordinates;
    colour = vertexColour;
    vec3 place = toWorld(position);
    place.y += (coordinates.y - 0.5) * cameraParams.y * distance(place, eye.xyz);
    gl_Position = toPicture(place);
}
#else
void main() {
    float across = 1.0 - abs(uv.y * 2.0 - 1.0);
    result = vec4(colour.rgb + across * across * 0.4, colour.a * across) * _Color;
}
#endif
