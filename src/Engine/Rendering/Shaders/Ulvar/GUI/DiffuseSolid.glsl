// A panel or frame of one colour that hides all behind it.
#pragma include Ulvar/GUI/Element.inc
#pragma pass depth=read cull=none

#ifdef FRAGMENT
void main() {
    result = vec4(tint.rgb, 1.0);
}
#endif
