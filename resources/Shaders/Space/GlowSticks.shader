// The audience: quads that face the camera and turn about a shoulder. In the picture red takes the stick's colour, green burns white and
// blue hides what is behind. A vertex's normal holds its colour's place from 0 to 1, how late it is, and how far it swings.
#pragma name TOVRA/Effect_Light/GlowSticks
#pragma pass Main blend cull=none unmirrored
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform sampler2D _ColorTex;
// A way of waving from left to right: red and green move the shoulder, red of the other turns the arm. Grey is the rest.
uniform sampler2D _AnimPosTex;
uniform sampler2D _AnimRotTex;
uniform float _DT;
uniform float _Length = 2.0;
uniform float _ColorPosOffset;
uniform float _ColorBoost = 1.0;
uniform float _AlphaBoost = 1.0;
varying vec4 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    vec2 now = vec2(fract(_DT / _Length - cornerNormal.y), 0.5);
    float turn = (textureLod(_AnimRotTex, now, 0.0).r - 0.5) * 2.0 * cornerNormal.z;
    vec2 away = mat2(cos(turn), sin(turn), -sin(turn), cos(turn)) * cornerOutline.xy;
    away += (textureLod(_AnimPosTex, now, 0.0).rg - 0.5) * 0.5 * (0.3 + 0.7 * cornerNormal.z);
    gl_Position = view * vec4(vec4(place, 1.0) * pose() + eyeRight * away.x + eyeUp * away.y, 1.0);
    uv = cornerUv;
    vec4 own = textureLod(_ColorTex, vec2(cornerNormal.x + _ColorPosOffset, 0.5), 0.0);
    color = vec4(own.rgb * _ColorBoost, own.a) * _AlphaBoost * cornerColor.a;
}
#else
vec4 shade()
{
    vec3 light = textureLod(_MainTex, uv, 0.0).rgb;
    return vec4(color.rgb * light.r + color.a * light.g + vec3(0.03, 0.02, 0.07) * light.b, light.b);
}
#endif
