// A panel or frame of one colour.
#pragma include Ulvar/GUI/Element.inc
#pragma pass blend=alpha depth=read cull=none

#ifdef FRAGMENT
void main() {
    result = tint;
}
#endif
