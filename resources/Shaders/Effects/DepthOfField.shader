// A soft copy of the picture, and its mix with the sharp one by how far each pixel lies from the focus.
#pragma name Velto/DepthOfField
#pragma pass Blur
#pragma pass DOF
#pragma pass DOFDebug
#include "Image.glsl"
uniform vec4 _texelOffsetScale;
uniform sampler2D _blurTex;
uniform sampler2D _depthTex;
// The camera's near and far plane.
uniform vec2 _planes;
uniform float _focalDist = 2.0;
uniform float _hardness = 4.0;

#ifndef VERTEX
float softness()
{
    float depth = textureLod(_depthTex, uv, 0.0).r;
    float away = _planes.x * _planes.y / mix(_planes.y, _planes.x, depth);
    // A whole dancer stays sharp, wherever she is.
    return clamp((abs(away - _focalDist) - 0.45) / away * _hardness, 0.0, 1.0);
}

vec4 shade()
{
#if defined(PASS_Blur)
    vec2 step = _texelOffsetScale.xy;
    return at(uv) * 0.2 + (at(uv - step * 2.0) + at(uv + step * 2.0)) * 0.18 + (at(uv - step * 4.0) + at(uv + step * 4.0)) * 0.14
        + (at(uv - step * 6.0) + at(uv + step * 6.0)) * 0.08;
#elif defined(PASS_DOF)
    return mix(at(uv), textureLod(_blurTex, uv, 0.0), softness());
#else
    return vec4(vec3(softness()), 1.0);
#endif
}
#endif
