// A picture of a place that fills the view, over whatever was drawn, and sinks into a colour towards its edges. The mesh is a square from -1
// to 1, wherever its object stands.
#pragma texture _MainTex black
#pragma colour _EdgeColor 0 0 0 1
#pragma colour _Color 1 1 1 1
#pragma queue 3500
#pragma pass blend=alpha depth=none cull=none

SHARED vec2 place;

#ifdef VERTEX
void main() {
    place = position.xy;
    gl_Position = vec4(position.xy, 0.5, 1.0);
}
#else
void main() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 shapes = vec2(picture.x * size.y, picture.y * size.x);
    vec2 uv = 0.5 + 0.5 * place * shapes / max(shapes.x, shapes.y);
    vec2 off = place * vec2(0.55, 0.75);
    vec3 seen = mix(texture(_MainTex, uv).rgb * _Color.rgb, _EdgeColor.rgb, min(dot(off, off), 1.0));
    result = vec4(seen, _Color.a);
}
#endif
