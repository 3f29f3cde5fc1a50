// What all looks of a character share: its colours, the light on its edges, blood, and its warmth in a thermal sight.
//
// The alpha of a vertex colour says which of the skin's two colours tints it: 1 none, two thirds the first, one third
// the second.
#pragma texture _MainTex white
#pragma colour _TintColor1 1 1 1 1
#pragma colour _TintColor2 1 1 1 1
#pragma vector _BloodCenter 0 0 0 0
#pragma keywords BLOOD_ON CUTSCENE_ON

#ifdef VERTEX
uniform vec4 _RimDir;
uniform vec4 _SpecDir;
#endif

SHARED vec2 uv;
SHARED vec3 edgeLight;
#ifdef BLOOD_ON
SHARED vec3 fromWound;
#endif

#ifdef VERTEX

vec3 tinted() {
    float first = clamp(1.0 - abs(vertexColour.a * 3.0 - 2.0), 0.0, 1.0);
    float second = clamp(1.0 - abs(vertexColour.a * 3.0 - 1.0), 0.0, 1.0);
    return vertexColour.rgb * mix(vec3(1.0), _TintColor1.rgb, first) * mix(vec3(1.0), _TintColor2.rgb, second);
}

vec4 drawFigure() {
    vec3 place = toWorld(position);
    vec3 direction = normalToWorld(normal.xyz);
    vec3 sight = normalize(eye.xyz - place);
    illuminate(place, direction, tinted());
    float grazing = 1.0 - max(dot(direction, sight), 0.0);
    float rim = grazing * grazing * (0.35 + max(dot(direction, -_RimDir.xyz), 0.0));
    vec3 shine = normalize(sight - _SpecDir.xyz);
    float spec = max(dot(direction, shine), 0.0);
    spec *= spec;
    spec *= spec;
    edgeLight = lightColour.rgb * (0.16 * rim + 0.1 * spec * spec);
#ifdef CUTSCENE_ON
    edgeLight *= 1.6; // seen from near, where it shows
#endif
#ifdef BLOOD_ON
    fromWound = (place - _BloodCenter.xyz) / max(_BloodCenter.w, 0.001);
#endif
    uv = inArea(coordinates, _MainTex_Area);
    return toPicture(place);
}

#else

vec4 shadeFigure() {
    vec3 texel = texture(_MainTex, uv).rgb;
#ifdef BLOOD_ON
    float ragged = 0.25 * sin(fromWound.x * 9.0) * sin(fromWound.y * 11.0 + fromWound.z * 7.0);
    texel *= mix(vec3(0.5, 0.06, 0.05), vec3(1.0), smoothstep(0.3, 0.42, length(fromWound) + ragged));
#endif
    float open = openness();
    return finished(throughFog(texel * (shadeLight + openLight * open) + edgeLight * (0.4 + 0.6 * open)), 0.75);
}

#endif
