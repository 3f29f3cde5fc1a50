// A picture in the user interface that hides all behind it.
#pragma texture _MainTex white
#pragma include Ulvar/GUI/Element.inc
#pragma pass depth=read cull=none

#ifdef FRAGMENT
void main() {
    result = vec4(texture(_MainTex, inArea(uv, _MainTex_Area)).rgb * tint.rgb, 1.0);
}
#endif
