// Wires and ropes: bands that face the eye. None is ever drawn thinner than a pixel; the thinner it is, the fainter it
// shows. All corners lie on its middle line. Their normals point along it: ahead on one edge of the band, back on the
// other. The alpha of a vertex colour is the thickness in decimetres.
#pragma lit
#pragma queue 2900
#pragma pass blend=alpha depth=read cull=none

SHARED float cover;

#ifdef VERTEX
void main() {
    vec3 place = toWorld(position);
    vec3 along = normalToWorld(normal.xyz);
    illuminate(place, vec3(0.0, 1.0, 0.0), vertexColour.rgb);
    gl_Position = toPicture(place);

    vec4 onwards = viewProjection * vec4(along, 0.0);
    vec2 course = normalize((onwards.xy * gl_Position.w - gl_Position.xy * onwards.w) * picture.xy);
    float lens = length(vec3(viewProjection[0].y, viewProjection[1].y, viewProjection[2].y));
    float pixels = vertexColour.a * 0.1 * lens * 0.5 * picture.y / gl_Position.w;
    float drawn = max(pixels, 1.2);
    cover = pixels / drawn;
    gl_Position.xy += vec2(-course.y, course.x) * drawn * picture.zw * gl_Position.w;
}
#else
void main() {
    result = vec4(shade(vec3(1.0)).rgb, cover);
}
#endif
