// Bends a mesh by its bones; one that moves as a whole has a single one.
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec2 cornerUv;
layout(location = 3) in vec4 cornerColor;
layout(location = 4) in uvec4 bone;
layout(location = 5) in vec4 share;

uniform mat4 view;
layout(std140) uniform Pose { mat4 bones[256]; };

layout(location = 0) out vec4 color;
layout(location = 1) out vec2 uv;
out vec3 normal;

void main()
{
    mat4 pose = bones[bone.x] * share.x + bones[bone.y] * share.y + bones[bone.z] * share.z + bones[bone.w] * share.w;
    gl_Position = view * (pose * vec4(place, 1.0));
    normal = mat3(pose) * cornerNormal;
    uv = cornerUv;
    color = cornerColor;
}
