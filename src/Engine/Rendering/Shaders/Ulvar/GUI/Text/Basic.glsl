// Text from an atlas of 8-bit alpha. The tint arrives halved, as for other elements; the glyphs' own colours in full.
// _Reach is in texels: the width of the outline across and down, then how far the shadow falls to the right and down.
#pragma texture _MainTex clear
#pragma colour _Color 1 1 1 1
#pragma colour _TintColor 0.5 0.5 0.5 0.5
#pragma colour _OutlineColor 0 0 0 0.5
#pragma colour _ShadowColor 0 0 0 0
#pragma vector _Reach 1 1 1 1
// _Distances is for letters that are drawn as distances from their outline: the value on it, how much that falls to the
// edge of the outline around them, and how much it falls and rises where their shadow fades.
#pragma vector _Distances 0.5 0.1 0 0
#pragma keywords OUTLINE_ON
#pragma keywords DISTANCE_FIELD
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

uniform sampler2D ulvarGlyphPictures; // emoji, dimmed by their alpha; their coordinates begin at 2

float coverAt(vec2 place) {
    return textureLod(_MainTex, place, 0.0).a;
}

vec4 coversAround(vec2 place, vec2 a, vec2 b) {
    return vec4(coverAt(place + a), coverAt(place - a), coverAt(place + b), coverAt(place - b));
}

vec4 over(vec4 upper, vec4 halvedColour, float cover) {
    float alpha = upper.a + halvedColour.a * 2.0 * cover * (1.0 - upper.a);
    return vec4(mix(halvedColour.rgb * 2.0, upper.rgb, alpha > 0.0 ? upper.a / alpha : 0.0), alpha);
}

void main() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 place = uv;
    // At its own size a line takes whole rows of texels, and so stays sharp wherever it stands. The small lead keeps
    // the common place halfway between two rows from falling now to one and now to the other. A line that stands just there
    // takes both, or its letters would break wherever the rounding differs.
    if (abs(abs(dFdy(uv.y)) * size.y - 1.0) < 0.004) {
        float row = uv.y * size.y + 0.03;
        place.y = (floor(row) + 0.5 + max(0.0, fract(row) * 16.0 - 15.0)) / size.y;
    }
    if (uv.x > 1.5) {
        vec4 picture = textureLod(ulvarGlyphPictures, uv - vec2(2.0, 0.0), 0.0);
        result = vec4(picture.rgb / max(picture.a, 0.001), picture.a * tint.a);
        return;
    }

#ifdef DISTANCE_FIELD
    float distance = textureLod(_MainTex, uv, 0.0).a;
    float pixel = max(fwidth(distance), 0.001);
    result = vec4(tint.rgb, clamp((distance - _Distances.x) / pixel + 0.5, 0.0, 1.0));
#ifdef OUTLINE_ON
    result = over(result, _OutlineColor, clamp((distance - _Distances.x + _Distances.y) / pixel + 0.5, 0.0, 1.0));
#endif
    if (_Reach.w > 0.0 && _ShadowColor.a > 0.0) {
        float above = textureLod(_MainTex, uv + vec2(-0.5, 1.0) * _Reach.zw / size, 0.0).a;
        result = over(result, _ShadowColor, smoothstep(-_Distances.z, _Distances.z, above - _Distances.x));
    }
    result.a *= tint.a;
    return;
#endif

    result = vec4(tint.rgb, coverAt(place));
#ifdef OUTLINE_ON
    vec2 width = _Reach.xy / size;
    vec4 around = max(coversAround(place, vec2(width.x, 0.0), vec2(0.0, width.y)),
                      coversAround(place, width * 0.71, vec2(width.x, -width.y) * 0.71));
    result = over(result, _OutlineColor, max(max(around.x, around.y), max(around.z, around.w)));
#endif
    if (_Reach.w > 0.0 && _ShadowColor.a > 0.0) {
        vec2 fall = _Reach.zw / size;
        vec2 middle = place + vec2(-0.5, 1.0) * fall;
        vec4 shade = coversAround(middle, fall * vec2(0.35, 0.15), fall * vec2(-0.15, 0.35))
            + coversAround(middle, fall * vec2(0.3, 0.55), fall * vec2(-0.55, 0.3))
            + coversAround(middle, fall * vec2(0.85, 0.1), fall * vec2(-0.1, 0.85));
        result = over(result, _ShadowColor, min(1.0, dot(shade, vec4(0.13))));
    }
    result.a *= tint.a;
}
#endif
