// A rectangle with rounded corners, as an outline or filled. The colour is the vertices'. Sizes are in picture pixels.
#pragma float _Width 100
#pragma float _Height 100
#pragma vector _Radius 0 0 0 0
#pragma float _LineWeight 0
#pragma float _UseClipRect 0
#pragma queue 3000
#pragma pass blend=alpha depth=read cull=none

SHARED vec2 place;
SHARED vec4 colour;

#ifdef VERTEX
void main() {
    place = (coordinates - 0.5) * vec2(_Width, _Height);
    colour = vertexColour;
    gl_Position = toPicture(toWorld(position));
}
#else
void main() {
    // The corners go round from the upper left one, clockwise.
    vec2 right = place.x > 0.0 ? _Radius.yz : _Radius.xw;
    float radius = min(place.y > 0.0 ? right.x : right.y, min(_Width, _Height) * 0.5);
    vec2 corner = abs(place) - vec2(_Width, _Height) * 0.5 + radius;
    float outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - radius;
    float pixel = max(fwidth(outside), 0.0001);
    float cover = clamp(0.5 - outside / pixel, 0.0, 1.0);
    if (_LineWeight > 0.0)
        cover *= clamp(0.5 + (outside + _LineWeight) / pixel, 0.0, 1.0);
    result = vec4(colour.rgb, colour.a * cover);
}
#endif
