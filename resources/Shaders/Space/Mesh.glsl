// What every shader for meshes begins with. Its vertex stage has main(); the other one has shade(), which gives a premultiplied colour.
uniform mat4 view;
uniform vec3 eye;
uniform vec3 eyeRight;
uniform vec3 eyeUp;
uniform vec3 eyeAhead;
// The drawn part of the target in pixels, left, bottom, width and height; and one pixel in the units of gl_Position.
uniform vec4 area;
uniform vec2 pixel;

#ifdef VERTEX
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec2 cornerUv;
layout(location = 3) in vec4 cornerColor;
layout(location = 6) in vec3 cornerOutline;
layout(location = 7) in vec4 cornerInk;
layout(location = 8) in float cornerShade;
uniform vec2 cell;

// From the mesh to the world, to be written after the vector: vec4(place, 1.0) * pose().
#ifdef SKINNED
layout(location = 4) in uvec4 bone;
layout(location = 5) in vec4 share;
layout(std140) uniform Pose { mat3x4 bones[256]; };

mat3x4 pose()
{
    mat3x4 all = bones[bone.x] * share.x + bones[bone.y] * share.y;
    if (share.z + share.w > 0.0) all += bones[bone.z] * share.z + bones[bone.w] * share.w;
    return all;
}
#else
uniform mat4 model;

mat3x4 pose() { return mat3x4(transpose(model)); }
#endif

vec4 premultiplied(vec4 plain) { return vec4(plain.rgb * plain.a, plain.a); }
#else
out vec4 result;
vec4 shade();

void main() { result = shade(); }
#endif
