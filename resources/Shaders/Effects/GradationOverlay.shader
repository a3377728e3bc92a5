// Coloured light from two sides. It brightens as a second projector would, so nothing burns out.
#pragma name Velto/GradationOverlay
#pragma pass Main
#include "Image.glsl"
uniform vec4 _TopColor;
uniform vec4 _BottomColor;
uniform float _CenterPos = 1.0;
uniform float _Angle;
uniform float _Strength = 1.0;

#ifndef VERTEX
vec4 shade()
{
    float turn = radians(_Angle);
    float height = clamp(dot(uv - 0.5, vec2(-sin(turn), cos(turn))) + 1.0 - _CenterPos * 0.5, 0.0, 1.0);
    vec3 light = _TopColor.rgb * _TopColor.a * height * height + _BottomColor.rgb * _BottomColor.a * (1.0 - height) * (1.0 - height);
    vec4 own = at(uv);
    return vec4(own.rgb + (1.0 - own.rgb) * clamp(light * _Strength, 0.0, 1.0), own.a);
}
#endif
