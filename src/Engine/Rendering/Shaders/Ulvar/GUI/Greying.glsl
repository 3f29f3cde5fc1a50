// A picture in the user interface that can be greyed out. A vertex colour of full blue and hardly any red is no colour but
// a request: its red is the saturation that the picture keeps, its green the brightness.
#pragma texture _MainTex white
#pragma include Ulvar/GUI/Element.inc
#pragma pass blend=alpha depth=read cull=none

#ifdef FRAGMENT
void main() {
    vec4 picture = texture(_MainTex, inArea(uv, _MainTex_Area));
    if (asked.b < 0.98 || asked.r > 0.13) {
        result = picture * tint;
        return;
    }
    vec4 whole = picture * _TintColor * 2.0;
    float grey = dot(whole.rgb, vec3(0.3, 0.59, 0.11));
    result = vec4(mix(vec3(grey), whole.rgb, asked.r) * asked.g, whole.a * asked.a);
}
#endif
