// Softens the steps of edges in a finished picture: finds which way an edge runs, and mixes along it.
#pragma texture _MainTex black
#pragma pass depth=none cull=none

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    uv = coordinates;
    gl_Position = toPicture(position);
}
#else

float brightness(vec3 colour) {
    return dot(colour, vec3(0.3, 0.6, 0.1));
}

float around(ivec2 pixel) {
    return brightness(texelFetch(_MainTex, clamp(pixel, ivec2(0), ivec2(picture.xy) - 1), 0).rgb);
}

void main() {
    ivec2 pixel = ivec2(gl_FragCoord.xy);
    vec3 here = texelFetch(_MainTex, pixel, 0).rgb;
    float middle = brightness(here);
    float a = around(pixel + ivec2(-1, -1));
    float b = around(pixel + ivec2(1, -1));
    float c = around(pixel + ivec2(-1, 1));
    float d = around(pixel + ivec2(1, 1));
    float low = min(min(a, b), min(c, d));
    float high = max(max(a, b), max(c, d));

    vec2 along = vec2(c + d - a - b, a + c - b - d);
    float steep = min(abs(along.x), abs(along.y)) + 0.03 * (a + b + c + d) + 0.01;
    along = clamp(along / steep, -5.0, 5.0) * picture.zw;
    vec3 near = (texture(_MainTex, uv + along * 0.17).rgb + texture(_MainTex, uv - along * 0.17).rgb) * 0.5;
    vec3 wide = near * 0.5 + (texture(_MainTex, uv + along * 0.5).rgb + texture(_MainTex, uv - along * 0.5).rgb) * 0.25;
    float mixed = brightness(wide);
    vec3 smoothed = mixed < low || mixed > high ? near : wide;

    // What differs from all around it is a small thing, not an edge: a window, a wire, a man far away.
    bool edge = high - low > max(0.04, high * 0.12) && middle >= low && middle <= high;
    result = vec4(edge ? smoothed : here, 1.0);
}
#endif
