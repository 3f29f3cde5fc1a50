// A picture in the user interface.
#pragma texture _MainTex white
#pragma include Ulvar/GUI/Element.inc
#pragma pass blend=alpha depth=read cull=none

#ifdef FRAGMENT
void main() {
    result = texture(_MainTex, inArea(uv, _MainTex_Area)) * tint;
}
#endif
