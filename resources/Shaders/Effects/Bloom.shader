// What is bright is halved again and again; on the way back each level is mixed into the next larger one.
#pragma name Velto/PostProcessing/Bloom
#pragma pass ExtractBrightness
#pragma pass Downsampling
#pragma pass Upsampling blend
#pragma pass UpsamplingIntensity
#pragma pass Debug
#include "Image.glsl"
uniform sampler2D _SourceTex;
uniform float _Intensity = 0.5;
uniform float _Threshold = 0.5;
uniform float _SoftThreshold = 1.5;
uniform vec4 _Color = vec4(1.0);
uniform float _AddDirectionalLightColor;
uniform vec4 lightColor;

#ifndef VERTEX
vec3 around(float pixels)
{
    vec2 step = pixel * pixels, other = vec2(step.x, -step.y);
    return (at(uv + step) + at(uv - step) + at(uv + other) + at(uv - other)).rgb * 0.25;
}

vec4 shade()
{
#if defined(PASS_ExtractBrightness)
    vec3 color = around(1.0);
    float bright = max(color.r, max(color.g, color.b)), knee = _Threshold * _SoftThreshold * 0.5 + 1e-4;
    float soft = clamp(bright - _Threshold + knee, 0.0, 2.0 * knee);
    float share = max(soft * soft / (4.0 * knee), bright - _Threshold) / max(bright * (1.0 - min(_Threshold, 0.9)), 1e-4);
    return vec4(color * min(share, 1.0), 1.0);
#elif defined(PASS_Downsampling)
    return vec4(around(1.0), 1.0);
#elif defined(PASS_Upsampling)
    return vec4(around(0.5), 1.0) * 0.62;
#else
    vec3 glow = min(at(uv).rgb * (_Color.rgb + lightColor.rgb * _AddDirectionalLightColor) * _Intensity, 1.0);
#ifdef PASS_Debug
    return vec4(glow, 1.0);
#else
    // Less is added to what is bright already, so that faces keep their colours.
    vec4 own = textureLod(_SourceTex, uv, 0.0);
    return vec4(own.rgb + glow * (1.0 - own.rgb) * (1.0 - 0.5 * dot(own.rgb, vec3(0.3, 0.59, 0.11))), own.a);
#endif
#endif
}
#endif
