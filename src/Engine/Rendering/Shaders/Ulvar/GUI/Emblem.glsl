// A patch in the user interface: a ground, a pattern on it, an icon before both, and a frame round them, each in a colour
// of its own. A colour without alpha leaves its part out.
//
// _MainTex     red: the whole patch, green: its frame, blue: light and shade on the cloth, from none to double
// _PatternTex  green: where the pattern lies
// _IconTex     red: where the icon lies, blue: its soft shadow
#pragma texture _MainTex white
#pragma texture _PatternTex black
#pragma texture _IconTex black
#pragma colour _BaseColor 1 1 1 1
#pragma colour _PatternColor 1 1 1 1
#pragma colour _IconColor 1 1 1 1
#pragma colour _FrameColor 1 1 1 1
#pragma include Ulvar/GUI/Element.inc
#pragma pass blend=alpha depth=read cull=none

#ifdef FRAGMENT
const float IconSide = 0.78; // of the patch

vec4 over(vec4 ground, vec4 colour, float cover) {
    float alpha = colour.a * cover;
    float whole = alpha + ground.a * (1.0 - alpha);
    return vec4(mix(ground.rgb, colour.rgb, whole > 0.0 ? alpha / whole : 0.0), whole);
}

void main() {
    vec4 cloth = texture(_MainTex, uv);
    vec4 icon = texture(_IconTex, clamp((uv - 0.5) / IconSide + 0.5, 0.0, 1.0));
    vec4 badge = vec4(_BaseColor.rgb, _BaseColor.a * cloth.r);
    badge = over(badge, _PatternColor, texture(_PatternTex, uv).g * cloth.r);
    badge.rgb *= 1.0 - 0.4 * icon.b * _IconColor.a;
    badge = over(badge, vec4(_IconColor.rgb * (0.92 + 0.16 * uv.y), _IconColor.a), icon.r);
    badge = over(badge, _FrameColor, cloth.g);
    result = vec4(badge.rgb * cloth.b * 2.0, badge.a) * tint;
}
#endif
