// Stands before shaders that are marked "lit". A vertex shader calls illuminate; a fragment shader calls shade. All that
// a vertex can know is worked out there.

SHARED vec3 shadeLight;  // what a surface shows in the shadow
SHARED vec3 openLight;   // what it shows on top where the light reaches it
SHARED vec3 fogTint;     // the sky behind it

#ifdef SHADOWS_ON
uniform sampler2DArrayShadow shadowMaps;
SHARED vec3 farPlace;
#ifndef FAR_ON
SHARED vec3 nearPlace;
#endif
#endif

#ifdef SPOT_ON
SHARED vec3 worldPlace;
SHARED vec3 facing;
#endif

// Sky and fog are one: what is far takes the colour that the sky has behind it.
vec3 skyTowards(vec3 direction) {
    float low = 1.0 - clamp(direction.y, 0.0, 1.0);
    float glow = max(dot(direction, light.xyz), 0.0);
    glow *= glow;
    glow *= glow;
    return mix(skyColour.rgb, fogColour.rgb, low * low * low)
        + lightColour.rgb * (0.16 * glow * glow * (1.0 - light.w));
}

#ifdef VERTEX

void illuminate(vec3 place, vec3 direction, vec3 colour) {
    vec3 around = max(ambient.rgb * (0.78 + 0.22 * direction.y), lowestLight.rgb);
    vec3 inShadow = shadowColour.a > 0.0 ? around * shadowColour.rgb * 2.0 : around;
#ifdef SPOT_ON
    worldPlace = place;
    facing = direction;
    shadeLight = around * colour;
    openLight = lightColour.rgb * colour;
#else
    vec3 direct = lightColour.rgb * max(dot(direction, light.xyz), 0.0);
    shadeLight = inShadow * colour;
    openLight = (direct + around - inShadow) * colour;
#endif
#ifdef SHADOWS_ON
    // Looked up a little in front of the surface, so that it doesn't shadow itself.
    farPlace = (farShadow * vec4(place + direction * shadowOffsets.y, 1.0)).xyz;
#ifndef FAR_ON
    nearPlace = (nearShadow * vec4(place + direction * shadowOffsets.x, 1.0)).xyz;
#endif
    float unshadowed = 1.0 - receivesShadows * lightColour.w;
    shadeLight += openLight * unshadowed;
    openLight *= 1.0 - unshadowed;
#endif
    fogTint = skyTowards(normalize(place - eye.xyz));
}

#else

// The share of the light that reaches the surface.
float openness() {
#ifdef SPOT_ON
    vec3 away = light.xyz - worldPlace;
    float distance = length(away);
    vec3 towards = away / distance;
    float beam = smoothstep(torchDirection.w, mix(torchDirection.w, 1.0, 0.4), dot(-towards, torchDirection.xyz));
    float reach = clamp(1.0 - distance * distance / (fog.w * fog.w), 0.0, 1.0);
    return max(dot(normalize(facing), towards), 0.0) * beam * reach * reach;
#elif defined(SHADOWS_ON) && defined(FAR_ON)
    vec4 place = vec4(farPlace.xy, 1.0, farPlace.z);
#ifndef SOFT_SHADOWS_ON
    return texture(shadowMaps, place);
#endif
    float soft = 0.75 / float(textureSize(shadowMaps, 0).x);
    return 0.5 * (texture(shadowMaps, place + vec4(soft, soft, 0.0, 0.0))
        + texture(shadowMaps, place - vec4(soft, soft, 0.0, 0.0)));
#elif defined(SHADOWS_ON)
    vec2 edge = abs(nearPlace.xy - 0.5);
    bool isNear = max(edge.x, edge.y) < 0.49;
    vec3 at = isNear ? nearPlace : farPlace;
    vec4 place = vec4(at.xy, isNear ? 0.0 : 1.0, at.z);
#ifndef SOFT_SHADOWS_ON
    return texture(shadowMaps, place);
#endif
    float soft = 0.75 / float(textureSize(shadowMaps, 0).x);
    return 0.25 * (texture(shadowMaps, place + vec4(soft, soft, 0.0, 0.0))
        + texture(shadowMaps, place + vec4(soft, -soft, 0.0, 0.0))
        + texture(shadowMaps, place + vec4(-soft, soft, 0.0, 0.0))
        + texture(shadowMaps, place + vec4(-soft, -soft, 0.0, 0.0)));
#else
    return 1.0;
#endif
}

#ifdef DOF_ON
uniform float depthFar;    // what is in focus, in metres
uniform float apatureDOF;
#endif

vec3 throughFog(vec3 colour) {
    float share = clamp((1.0 / gl_FragCoord.w - fog.x) * fog.y, 0.0, 1.0) * fog.z;
    return mix(colour, fogTint, share);
}

// The finished picture of a surface. A thermal sight sees its heat instead, from 0 to 1; for a lens that is in focus at
// one distance, alpha says how blurred it is.
vec4 finished(vec3 colour, float heat) {
#ifdef HEAT_ON
    return vec4(vec3(heat + 0.2 * dot(colour, vec3(0.3, 0.5, 0.2))), 1.0);
#elif defined(DOF_ON)
    return vec4(colour, clamp(abs(1.0 - depthFar * gl_FragCoord.w) * apatureDOF, 0.0, 1.0));
#else
    return vec4(colour, 1.0);
#endif
}

// The surface in its light and behind the fog; the colour given to illuminate is in it already.
vec4 shade(vec3 texel) {
    return finished(throughFog(texel * (shadeLight + openLight * openness())), 0.1);
}

#endif
