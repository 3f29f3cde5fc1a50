// Effects over a finished picture, by the number of the pass:
// 0, 1  blur across and along;        2     copy
// 3, 4  focus and bloom: gather, put on;   5, 6  bloom alone
// 3, 7  thermal view;                 8, 9  tinted blur
#pragma texture _MainTex black
#pragma texture _BlurTex black
#pragma vector _Parameter 1 -1 0 0
#pragma colour _TintColor 1 1 1 1

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    uv = coordinates;
    gl_Position = toPicture(position);
}
#else

uniform float _BloomCutoff;
uniform float _BloomStrength;
uniform vec4 _UlvarProjection;  // x below 0: the picture stands on its head

vec2 upright() {
    return _UlvarProjection.x < 0.0 ? vec2(uv.x, 1.0 - uv.y) : uv;
}

vec4 blurred(vec2 along) {
    vec2 aside = along * abs(_Parameter.x) / vec2(textureSize(_MainTex, 0));
    return texture(_MainTex, uv) * 0.30
        + (texture(_MainTex, uv + aside * 1.4) + texture(_MainTex, uv - aside * 1.4)) * 0.25
        + (texture(_MainTex, uv + aside * 3.2) + texture(_MainTex, uv - aside * 3.2)) * 0.10;
}

vec3 bright(vec3 colour) {
    return max(colour - _BloomCutoff, vec3(0.0)) / max(1.0 - _BloomCutoff, 0.01);
}

// Light on light never quite reaches white.
vec3 glowing(vec3 colour, vec3 glow) {
    return 1.0 - (1.0 - min(colour, 1.0)) * (1.0 - min(glow * _BloomStrength, 1.0));
}

#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = blurred(vec2(1.0, 0.0)); }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = blurred(vec2(0.0, 1.0)); }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = texture(_MainTex, uv); }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = texture(_MainTex, uv); }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() {
    vec4 sharp = texture(_MainTex, upright());
    vec3 soft = texture(_BlurTex, upright()).rgb;
    result = vec4(glowing(mix(sharp.rgb, soft, sharp.a), bright(soft)), 1.0);
}
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = vec4(bright(texture(_MainTex, uv).rgb), 1.0); }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() {
    vec3 glow = texture(_BlurTex, upright()).rgb;
    result = vec4(glowing(texture(_MainTex, upright()).rgb, glow), 1.0);
}
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() {
    ivec2 pixel = ivec2(upright() * vec2(textureSize(_MainTex, 0)));
    float heat = texelFetch(_MainTex, pixel, 0).r + texture(_BlurTex, upright()).r * _BloomStrength * 0.5;
    vec3 cold = mix(vec3(0.02, 0.05, 0.12), vec3(0.16, 0.3, 0.42), clamp(heat * 2.5, 0.0, 1.0));
    vec3 warm = mix(cold, vec3(1.0, 0.55, 0.12), smoothstep(0.4, 0.75, heat));
    vec2 grainAt = floor(uv * picture.xy * 0.5) + time.y * vec2(997.0, 613.0);
    float grain = fract(53.0 * fract(dot(grainAt, vec2(0.0671, 0.1837))));
    result = vec4(mix(warm, vec3(1.0, 0.96, 0.8), smoothstep(0.75, 1.1, heat)) + (grain - 0.5) * 0.05, 1.0);
}
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = texture(_MainTex, uv) * _TintColor; }
#endif

#pragma pass depth=none cull=none
#ifdef FRAGMENT
void main() { result = vec4(texture(_BlurTex, upright()).rgb, 1.0); }
#endif
