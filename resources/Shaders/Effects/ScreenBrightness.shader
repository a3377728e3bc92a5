#pragma pass Main
#include "Image.glsl"
uniform float _Brightness = 1.0;

#ifndef VERTEX
vec4 shade() { return vec4(at(uv).rgb * _Brightness, 1.0); }
#endif
