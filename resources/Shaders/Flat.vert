// Places the corners of flat meshes, which come in world units.
layout(location = 0) in vec3 place;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec4 cornerColor;
layout(location = 3) in vec4 cornerSecond;
layout(location = 4) in vec4 cornerShape;

uniform mat4 view;

// The colour must come first: elsewhere the software renderer's fast road takes it for black and clear.
layout(location = 0) out vec4 color;
layout(location = 1) out vec2 uv;
#ifdef SHAPED
flat out vec4 second;
flat out vec4 shape;
#endif
#ifdef MASKED
uniform mat4 maskSpace;
out vec2 maskPlace;
#endif

void main()
{
    gl_Position = view * vec4(place, 1.0);
    uv = cornerUv;
    color = cornerColor;
#ifdef SHAPED
    second = cornerSecond;
    shape = cornerShape;
#endif
#ifdef MASKED
    maskPlace = (maskSpace * vec4(place, 1.0)).xy;
#endif
}
