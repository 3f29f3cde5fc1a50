// A ball round its object's origin, and all that stands on it: a day and a night side, and air that thickens towards the
// rim. The alpha of a vertex colour says how dull it is.
#pragma lit
#pragma colour _Air 0.45 0.68 0.95 1
#pragma colour _Night 0.05 0.08 0.16 1

SHARED vec3 colour;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    vec3 up = normalize(place - toWorld(vec3(0.0)));
    vec3 facing = normalToWorld(normal.xyz);
    vec3 sight = normalize(eye.xyz - place);
    float day = smoothstep(-0.2, 0.45, dot(up, light.xyz));
    vec3 sun = lightColour.rgb * max(dot(facing, light.xyz), 0.0) * day;
    vec3 sky = mix(_Night.rgb * 2.5, _Air.rgb * 0.25 + 0.24, day);
    // Walls and slopes that look at the eye catch light from the ground.
    sky += day * 0.5 * max(dot(facing, sight), 0.0) * (1.0 - max(dot(facing, up), 0.0));
    float glint = pow(max(dot(facing, normalize(sight + light.xyz)), 0.0), 40.0) * (1.0 - vertexColour.a);
    float rim = pow(1.0 - clamp(dot(up, sight), 0.0, 1.0), 3.0);
    colour = mix(vertexColour.rgb * (sun + sky) + lightColour.rgb * glint, mix(_Night.rgb * 2.0, _Air.rgb, day), 0.8 * rim);
    gl_Position = toPicture(place);
}
#else
void main() {
    result = vec4(colour, 1.0);
}
#endif
