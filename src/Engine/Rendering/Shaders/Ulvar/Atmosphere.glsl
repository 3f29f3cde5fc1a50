// The glow round a planet. It is drawn on a ring of radius 1 to 2, which is turned to the eye and laid round the planet's
// outline.
#pragma lit
#pragma colour _Air 0.45 0.68 0.95 1
#pragma float _Depth 0.3
#pragma queue 2950
#pragma pass blend=alpha depth=read cull=none

SHARED float height;
SHARED float day;

#ifdef VERTEX
void main() {
    vec3 centre = toWorld(vec3(0.0));
    float radius = length(objectX.xyz);
    vec3 away = eye.xyz - centre;
    vec3 towards = normalize(away);
    vec3 side = normalize(cross(vec3(0.0, 1.0, 0.0), towards));
    vec3 outwards = normalize(side * position.x + cross(towards, side) * position.y);
    float nearness = radius / length(away);
    height = length(position.xy) - 1.0;
    day = smoothstep(-0.9, 0.5, dot(outwards, light.xyz));
    float reach = sqrt(1.0 - nearness * nearness) * (0.99 + height * _Depth);
    gl_Position = toPicture(centre + radius * (towards * nearness + outwards * reach));
}
#else
void main() {
    float thin = 1.0 - clamp(height, 0.0, 1.0);
    float glow = 0.4 * thin * thin * thin + 0.55 * pow(thin, 16.0);
    result = vec4(mix(_Air.rgb, vec3(0.85, 0.94, 1.0), pow(thin, 24.0)), glow * mix(0.2, 1.0, day));
}
#endif
