// Text from an atlas of 8-bit alpha. The tint arrives halved, as for other elements; the glyphs' own colours in full.
//
// Emoji take two cells side by side: cover in the left one, colour in the right one (three bits of red, three of green,
// two of blue). Their u is raised by the distance between the two, in 1024ths of the atlas; their v is raised by 3.
#pragma texture _MainTex clear
#pragma colour _Color 1 1 1 1
#pragma colour _TintColor 0.5 0.5 0.5 0.5
#pragma colour _OutlineColor 0 0 0 0.5
#pragma colour _ShadowColor 0 0 0 0
#pragma keywords OUTLINE_ON
#pragma queue 3000
#pragma pass blend=alpha depth=read cull=none

SHARED vec2 uv;
SHARED vec4 tint;

#ifdef VERTEX
void main() {
    uv = coordinates;
    tint = vertexColour * _TintColor * 2.0;
    gl_Position = toPicture(toWorld(position));
}
#else

float coverAt(vec2 place) {
    return texture(_MainTex, place).a;
}

vec4 emoji() {
    float apart = floor(uv.x) / 1024.0;
    vec2 place = vec2(fract(uv.x), uv.y - 3.0);
    ivec2 texel = ivec2((place + vec2(apart, 0.0)) * vec2(textureSize(_MainTex, 0)));
    float value = floor(texelFetch(_MainTex, texel, 0).a * 255.0 + 0.5);
    vec3 colour = vec3(floor(value / 32.0) / 7.0, mod(floor(value / 4.0), 8.0) / 7.0, mod(value, 4.0) / 3.0);
    return vec4(colour, coverAt(place) * tint.a);
}

void main() {
    if (uv.y > 2.0) {
        result = emoji();
        return;
    }
    float cover = coverAt(uv);
    result = vec4(tint.rgb, tint.a * cover);
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
#ifdef OUTLINE_ON
    float around = max(max(coverAt(uv + vec2(texel.x, 0.0)), coverAt(uv - vec2(texel.x, 0.0))),
                       max(coverAt(uv + vec2(0.0, texel.y)), coverAt(uv - vec2(0.0, texel.y))));
    vec4 under = vec4(_OutlineColor.rgb * 2.0, _OutlineColor.a * 2.0 * tint.a * max(around, cover));
#else
    vec4 under = vec4(_ShadowColor.rgb * 2.0, _ShadowColor.a * 2.0 * tint.a * coverAt(uv + vec2(-texel.x, texel.y) * 1.5));
#endif
    float alpha = result.a + under.a * (1.0 - result.a);
    result = vec4(mix(under.rgb, result.rgb, alpha > 0.0 ? result.a / alpha : 0.0), alpha);
}
#endif
