// The sky behind everything, with the sun in it.
#pragma lit
#pragma pass depth=read cull=none

SHARED vec3 sight;

#ifdef VERTEX
void main() {
    vec4 far = pictureToWorld * vec4(position.xy, 1.0, 1.0);
    vec4 near = pictureToWorld * vec4(position.xy, -1.0, 1.0);
    sight = far.xyz / far.w - near.xyz / near.w;
    gl_Position = vec4(position.xy, 1.0, 1.0);
}
#else
void main() {
    vec3 direction = normalize(sight);
    float sun = smoothstep(0.9994, 0.9997, dot(direction, light.xyz)) * (1.0 - light.w);
    // A little noise hides the steps between the few blues that a screen has.
    float noise = fract(53.0 * fract(dot(gl_FragCoord.xy, vec2(0.067, 0.0058)))) - 0.5;
    result = vec4(mix(skyTowards(direction), vec3(1.0, 0.97, 0.88), sun) + noise / 255.0, 1.0);
#ifdef HEAT_ON
    result = vec4(vec3(0.02), 1.0);
#elif defined(DOF_ON)
    result.a = clamp(apatureDOF, 0.0, 1.0);
#endif
}
#endif
