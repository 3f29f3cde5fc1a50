// Ribbed sheet metal from close by: upright ribs on walls, ribs across roofs, and streaks of rust that rain has left.
#pragma lit
#pragma include Ulvar/Pattern.inc

SHARED vec2 onSheet; // metres across the ribs, and along them

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    vec3 outwards = normalToWorld(normal.xyz);
    illuminate(place, outwards, vertexColour.rgb);
    onSheet = outwards.y > 0.99
        ? vec2(dot(place, normalToWorld(vec3(0.0, 0.0, 1.0))), dot(place, normalToWorld(vec3(1.0, 0.0, 0.0))))
        : vec2(dot(place.xz, normalize(vec2(outwards.z, -outwards.x) + 1e-6)), place.y);
    gl_Position = toPicture(place);
}
#else
const float ribsAMetre = 3.2;

void main() {
    float rib = onSheet.x * ribsAMetre;
    float wave = clamp(abs(fract(rib) - 0.5) * 8.0 - 2.0, -1.0, 1.0);
    vec2 streaks = onSheet * vec2(1.9, 0.35);
    float rust = above(rolling(streaks), 0.8) * legible(streaks);
    result = shade(1.0 + 0.075 * wave * legible(vec2(rib * 1.5)) + vec3(-0.04, -0.13, -0.19) * rust);
}
#endif
