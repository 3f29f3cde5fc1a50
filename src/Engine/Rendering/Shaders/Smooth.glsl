// Softens the steps of edges in a finished picture: finds which way an edge runs, and mixes along it. Reads single pixels,
// of which a processor fetches several in the time that it takes to filter one.
#pragma texture _MainTex black
#pragma pass depth=none cull=none

// Not gl_FragCoord: some drivers keep counting its rows the window's way when the next picture goes into a texture.
SHARED vec2 place;

#ifdef VERTEX
void main() {
    place = (position.xy * 0.5 + 0.5) * picture.xy;
    gl_Position = toPicture(position);
}
#else

const float reach = 2.5;

vec3 at(ivec2 pixel) {
    return texelFetch(_MainTex, clamp(pixel, ivec2(0), ivec2(picture.xy) - 1), 0).rgb;
}

// Green is most of what the eye takes for brightness.
float brightness(ivec2 pixel) {
    return at(pixel).g;
}

// The picture at a distance, mixed from the two pixels between which the place lies.
vec3 towards(ivec2 pixel, vec2 way) {
    bool level = abs(way.x) > abs(way.y);
    float across = level ? way.y : way.x;
    int next = across < 0.0 ? -1 : 1;
    int far = int(level ? way.x + sign(way.x) * 0.5 : way.y + sign(way.y) * 0.5);
    pixel += level ? ivec2(far, 0) : ivec2(0, far);
    return mix(at(pixel), at(pixel + (level ? ivec2(0, next) : ivec2(next, 0))), abs(across));
}

void main() {
    ivec2 pixel = ivec2(place);
    vec3 here = at(pixel);
    float a = brightness(pixel + ivec2(-1, -1));
    float b = brightness(pixel + ivec2(1, -1));
    float c = brightness(pixel + ivec2(-1, 1));
    float d = brightness(pixel + ivec2(1, 1));
    float low = min(min(a, b), min(c, d));
    float high = max(max(a, b), max(c, d));

    vec2 along = vec2(c + d - a - b, a + c - b - d);
    float steep = min(abs(along.x), abs(along.y)) + 0.03 * (a + b + c + d) + 0.01;
    along = clamp(along / steep * 0.5, -reach, reach);
    vec3 smoothed = here * 0.4 + (towards(pixel, along) + towards(pixel, -along)) * 0.3;

    // What differs from all around it is a small thing, not an edge: a window, a wire, a man far away.
    bool edge = high - low > max(0.04, high * 0.12) && here.g >= low && here.g <= high;
    result = vec4(edge ? smoothed : here, 1.0);
}
#endif
