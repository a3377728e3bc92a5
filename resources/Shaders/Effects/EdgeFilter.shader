// Finds the way of an edge from the brightness at a pixel's four corners, and blends along it.
#pragma name Velto/FXAA
#pragma pass Main
#include "Image.glsl"
uniform float _EdgeThresholdMin = 0.0625;
uniform float _EdgeThreshold = 0.166;
uniform float _EdgeSharpness = 4.0;

#ifndef VERTEX
float brightness(vec4 color) { return dot(color.rgb, vec3(0.3, 0.59, 0.11)); }

vec4 shade()
{
    vec4 own = at(uv);
    vec4 corners = vec4(brightness(at(uv + pixel * vec2(-0.5, 0.5))), brightness(at(uv + pixel * 0.5)),
        brightness(at(uv - pixel * 0.5)), brightness(at(uv + pixel * vec2(0.5, -0.5))));
    vec2 lows = min(corners.xy, corners.zw), highs = max(corners.xy, corners.zw);
    float low = min(min(lows.x, lows.y), brightness(own)), high = max(max(highs.x, highs.y), brightness(own));
    if (high - low < max(_EdgeThresholdMin, high * _EdgeThreshold)) return own;

    vec2 along = normalize(vec2(dot(corners, vec4(-1.0, -1.0, 1.0, 1.0)), dot(corners, vec4(-1.0, 1.0, -1.0, 1.0))) + 1e-5);
    vec2 farAlong = clamp(along / (min(abs(along.x), abs(along.y)) * _EdgeSharpness + 1e-3), -2.0, 2.0);
    vec4 near = (at(uv - along * pixel * 0.5) + at(uv + along * pixel * 0.5)) * 0.5;
    vec4 far = near * 0.5 + (at(uv - farAlong * pixel) + at(uv + farAlong * pixel)) * 0.25;
    return brightness(far) < low || brightness(far) > high ? near : far;
}
#endif
