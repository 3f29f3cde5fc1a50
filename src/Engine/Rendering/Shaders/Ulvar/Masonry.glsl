// Walls, pavements and roofs from close by: courses of stones in the colour of the corners, each in a tone of its own.
// What slopes as a roof does has rounded tiles instead.
#pragma lit
#pragma include Ulvar/Pattern.inc

SHARED vec2 inStones;
SHARED float isRoof;

#ifdef VERTEX
const vec2 block = vec2(0.7, 0.32); // metres
const vec2 slab = vec2(0.8, 0.8);
const vec2 tile = vec2(0.3, 0.5);

void main() {
    vec3 place = toWorld(position);
    vec3 outwards = normalToWorld(normal.xyz);
    illuminate(place, outwards, vertexColour.rgb);
    isRoof = outwards.y > 0.5 && outwards.y < 0.965 ? 1.0 : 0.0;
    float steepness = max(length(outwards.xz), 1e-4);
    vec2 onSlope = vec2(dot(place.xz, vec2(outwards.z, -outwards.x)), place.y) / steepness;
    inStones = isRoof > 0.5 ? onSlope / tile
        : abs(outwards.y) > 0.7 ? mat2(0.87, 0.5, -0.5, 0.87) * place.xz / slab
        : onSlope / block;
    gl_Position = toPicture(place);
}
#else
const float joint = 0.03; // of a stone, on each of its sides

void main() {
    vec2 at = vec2(inStones.x + chanceOf(vec2(floor(inStones.y), 0.0)) * (1.0 - isRoof), inStones.y);
    vec2 pixel = fwidth(inStones) + 1e-5;
    vec2 fromEdge = 0.5 - abs(fract(at) - 0.5);
    vec2 inJoint = clamp((joint - fromEdge) / pixel + 0.5, vec2(0.0), min(2.0 * joint / pixel, 1.0));
    float own = chanceOf(floor(at)) - 0.5;
    vec3 stone = vec3(0.15, 0.14, 0.11) * own + 0.03 + isRoof * (0.5 * fromEdge.x - 0.12 * fract(at.y) - 0.05);
    result = shade(1.0 + mix(stone, vec3(-0.24), max(inJoint.x, inJoint.y)) * legible(inStones));
}
#endif
