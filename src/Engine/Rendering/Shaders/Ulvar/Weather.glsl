// Rain and snow. The three corners of a drop share one place, which falls for ever and is wrapped into a box in front of
// the camera; a long lens moves the box out to where it looks. The red of a vertex colour tells the drops apart.
#pragma lit
#pragma colour _Color 1 1 1 1
#pragma vector _Falls 0 -1 0 0
#pragma vector _Shape 0.05 0 0 0
#pragma queue 3050
#pragma pass blend=alpha depth=read cull=none

SHARED vec2 fromMiddle;
SHARED float cover;

#ifdef VERTEX
const float box = 16.0;      // metres
const float farthest = 42.0; // of its middle

void main() {
    float size = _Shape.x, streak = _Shape.y, tumble = _Shape.z, chance = vertexColour.r;
    vec3 ahead = vec3(viewProjection[0].w, viewProjection[1].w, viewProjection[2].w);
    float lens = length(vec3(viewProjection[0].y, viewProjection[1].y, viewProjection[2].y));
    vec3 middle = eye.xyz + ahead * clamp(3.6 * lens, box * 0.5, farthest);
    vec3 falls = _Falls.xyz * (0.75 + 0.5 * chance);
    vec3 swing = tumble * vec3(sin(time.y * (1.0 + chance) + position.y), 0.0, cos(time.y * 1.3 + position.x));
    vec3 within = fract((position + falls * time.y + swing - middle) / box) - 0.5;
    vec3 place = middle + within * box;

    // None is drawn thinner than a pixel; it gets fainter instead. They also fade at the box's walls and before the eye.
    float distance = max(dot(place - eye.xyz, ahead), 0.01);
    float radius = size * (0.3 + 0.4 * chance);
    float drawn = max(radius, 1.6 * distance * picture.w / lens);
    float wall = max(abs(within.x), max(abs(within.y), abs(within.z)));
    cover = _Color.a * sqrt(radius / drawn) * smoothstep(0.5, 0.42, wall) * smoothstep(0.8, 2.5, distance);

    vec3 across = normalize(cross(falls, ahead));
    vec3 along = cross(ahead, across) * drawn + falls * streak * 0.5;
    illuminate(place, vec3(0.0, 1.0, 0.0), _Color.rgb);
    fromMiddle = coordinates;
    gl_Position = toPicture(place + across * drawn * coordinates.x + along * coordinates.y);
}
#else
void main() {
    result = vec4(shade(vec3(1.0)).rgb, cover * clamp(2.0 - 2.0 * dot(fromMiddle, fromMiddle), 0.0, 1.0));
}
#endif
