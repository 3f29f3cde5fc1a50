// A fast thing that leaves a smear: what faces away from its motion lags behind.
#pragma lit
#pragma texture _MainTex white
#pragma colour _Color 1 1 1 1
#pragma vector _MotionVector 0 0 0 0

SHARED vec2 uv;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    vec3 direction = normalToWorld(normal.xyz);
    float behind = max(-dot(direction, _MotionVector.xyz), 0.0) / max(length(_MotionVector.xyz), 0.0001);
    place -= _MotionVector.xyz * behind;
    illuminate(place, direction, vertexColour.rgb * _Color.rgb);
    uv = inArea(coordinates, _MainTex_Area);
    gl_Position = toPicture(place);
}
#else
void main() {
    result = shade(texture(_MainTex, uv).rgb);
}
#endif
