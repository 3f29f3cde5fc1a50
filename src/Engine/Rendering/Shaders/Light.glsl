// Stands before shaders that are marked "lit". A vertex shader calls illuminate, a fragment shader shade.

SHARED vec3 worldPlace;
SHARED vec3 sunlight;       // what the light adds where no shadow falls
SHARED vec3 surroundLight;  // what comes from everywhere
SHARED vec3 facing;

#ifdef SHADOWS_ON
uniform sampler2DArrayShadow shadowMaps;
SHARED float shadowed;
#endif

#ifdef VERTEX

void illuminate(vec3 place, vec3 direction) {
    worldPlace = place;
    facing = direction;
    surroundLight = ambient.rgb * (0.75 + 0.25 * direction.y);
#ifdef SPOT_ON
    sunlight = vec3(0.0);
#else
    sunlight = lightColour.rgb * max(dot(direction, light.xyz), 0.0);
#endif
#ifdef SHADOWS_ON
    shadowed = receivesShadows * lightColour.w;
#endif
}

#else

#ifdef SHADOWS_ON
// The place is looked up a little in front of its surface, so that the surface doesn't shadow itself.
float lightThrough() {
    vec4 near = nearShadow * vec4(worldPlace + facing * 0.05, 1.0);
    vec2 edge = abs(near.xy - 0.5);
    bool isNear = max(edge.x, edge.y) < 0.49;
    vec4 at = isNear ? near : farShadow * vec4(worldPlace + facing * 0.4, 1.0);
    float open = texture(shadowMaps, vec4(at.xy, isNear ? 0.0 : 1.0, at.z));
    return 1.0 - shadowed * (1.0 - open);
}
#endif

vec3 lightHere() {
    vec3 direct = sunlight;
    vec3 around = surroundLight;
#ifdef SPOT_ON
    vec3 away = light.xyz - worldPlace;
    float distance = length(away);
    vec3 towards = away / distance;
    float cone = dot(-towards, torchDirection.xyz);
    float beam = smoothstep(torchDirection.w, mix(torchDirection.w, 1.0, 0.4), cone);
    float reach = clamp(1.0 - distance / fog.w, 0.0, 1.0);
    direct = lightColour.rgb * max(dot(normalize(facing), towards), 0.0) * beam * reach * reach;
#endif
#ifdef SHADOWS_ON
    float open = lightThrough();
    direct *= open;
    around *= mix(shadowColour.a > 0.0 ? shadowColour.rgb * 2.0 : vec3(1.0), vec3(1.0), open);
#endif
    return max(direct + around, lowestLight.rgb);
}

// Sky and fog are one: what is far takes the colour that the sky has behind it.
vec3 skyTowards(vec3 direction) {
    float height = clamp(direction.y, 0.0, 1.0);
    vec3 colour = mix(fogColour.rgb, skyColour.rgb, 1.0 - (1.0 - height) * (1.0 - height) * (1.0 - height));
    float glow = max(dot(direction, light.xyz), 0.0);
    glow *= glow;
    glow *= glow;
    return colour + lightColour.rgb * 0.16 * glow * glow * (1.0 - light.w);
}

vec3 throughFog(vec3 colour) {
    vec3 away = worldPlace - eye.xyz;
    float distance = length(away);
    float share = clamp((distance - fog.x) * fog.y, 0.0, 1.0) * fog.z;
    return mix(colour, skyTowards(away / distance), share);
}

vec3 shade(vec3 colour) {
    return throughFog(colour * lightHere());
}

#endif
