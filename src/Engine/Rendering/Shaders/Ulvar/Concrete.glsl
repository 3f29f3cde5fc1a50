// Poured floors and walls from close by: large slabs with tarred joints, each in a tone of its own, and damp stains.
#pragma lit
#pragma include Ulvar/Pattern.inc

SHARED vec2 inSlabs;

#ifdef VERTEX
const vec2 slab = vec2(4.0, 4.0); // metres
const vec2 board = vec2(4.0, 2.4);

void main() {
    vec3 place = toWorld(position);
    vec3 outwards = normalToWorld(normal.xyz);
    illuminate(place, outwards, vertexColour.rgb);
    inSlabs = abs(outwards.y) > 0.7
        ? place.xz / slab
        : vec2(dot(place.xz, normalize(vec2(outwards.z, -outwards.x))), place.y) / board;
    gl_Position = toPicture(place);
}
#else
const float joint = 0.008; // of a slab, on each of its sides

void main() {
    vec2 pixel = fwidth(inSlabs) + 1e-5;
    vec2 fromEdge = 0.5 - abs(fract(inSlabs) - 0.5);
    vec2 inJoint = clamp((joint - fromEdge) / pixel + 0.5, vec2(0.0), min(2.0 * joint / pixel, 1.0));
    float own = 0.09 * (chanceOf(floor(inSlabs)) - 0.5);
    vec2 askew = mat2(0.8, 0.6, -0.6, 0.8) * inSlabs;
    float damp = above(rolling(askew * 0.9) + 0.25 * rolling(askew * 4.3), 0.86);
    vec3 tone = own + vec3(-0.1, -0.085, -0.06) * damp - 0.26 * max(inJoint.x, inJoint.y);
    result = shade(1.0 + tone * legible(inSlabs * 2.0));
}
#endif
