// Stands before every shader. The same text is compiled twice, once with VERTEX and once with FRAGMENT defined.

layout(std140) uniform Frame {
    mat4 viewProjection;
    mat4 pictureToWorld;
    mat4 nearShadow;
    mat4 farShadow;
    vec4 shadowOffsets;   // metres in front of a surface, for the near and the far map
    vec4 eye;
    vec4 light;           // towards the sun; for a torch, where it stands
    vec4 lightColour;     // w: how dark its shadows are
    vec4 torchDirection;  // w: cosine at the edge of the cone
    vec4 ambient;
    vec4 shadowColour;
    vec4 lowestLight;
    vec4 skyColour;
    vec4 fogColour;
    vec4 fog;             // start, one by length, on or off, range of the torch
    vec4 time;            // seconds by 20, by 1, by 2, by 3
    vec4 picture;         // width, height, one by each
};

#ifdef VERTEX

#define SHARED out

layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 vertexColour;
layout(location = 3) in vec2 coordinates;
layout(location = 4) in vec2 secondCoordinates;
layout(location = 5) in vec4 objectX;
layout(location = 6) in vec4 objectY;
layout(location = 7) in vec4 objectZ;
layout(location = 8) in float receivesShadows;

vec3 toWorld(vec3 place) {
    vec4 p = vec4(place, 1.0);
    return vec3(dot(objectX, p), dot(objectY, p), dot(objectZ, p));
}

// Turns with the object, also where the object is stretched or mirrored.
vec3 normalToWorld(vec3 direction) {
    vec3 x = cross(objectY.xyz, objectZ.xyz);
    vec3 turned = vec3(dot(x, direction),
                       dot(cross(objectZ.xyz, objectX.xyz), direction),
                       dot(cross(objectX.xyz, objectY.xyz), direction));
    return normalize(turned) * sign(dot(x, objectX.xyz));
}

vec4 toPicture(vec3 worldPlace) {
    return viewProjection * vec4(worldPlace, 1.0);
}

#else

#define SHARED in

out vec4 result;

#endif

vec2 inArea(vec2 uv, vec4 area) {
    return uv * area.xy + area.zw;
}
