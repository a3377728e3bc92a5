// A band of light whose picture runs along it; red takes the colour and green burns white.
#pragma name TOVRA/UV Anim/RunningLight
#pragma fades _GlobalColor
#pragma pass Main blend cull=none
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
uniform float _UV_OffsetX;
uniform float _UV_OffsetY;
varying vec4 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = view * vec4(vec4(place, 1.0) * pose(), 1.0);
    uv = cornerUv - vec2(_UV_OffsetX, _UV_OffsetY);
    color = premultiplied(cornerColor * _GlobalColor);
}
#else
vec4 shade()
{
    vec2 light = textureLod(_MainTex, uv, 0.0).rg;
    return vec4(color.rgb * light.x + color.a * light.y, 0.0);
}
#endif
