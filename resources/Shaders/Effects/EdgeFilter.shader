// Finds the way of an edge from the brightness at a pixel's four corners, and blends along it.
#pragma name Velto/FXAA
#pragma pass Main
#pragma pass Quick
#include "Image.glsl"
uniform float _EdgeThresholdMin = 0.0625;
uniform float _EdgeThreshold = 0.166;
uniform float _EdgeSharpness = 4.0;

#ifndef VERTEX
float brightness(vec4 color) { return dot(color.rgb, vec3(0.3, 0.59, 0.11)); }

#ifdef PASS_Quick
// For the software renderer, where a blended read costs five plain ones: the four neighbours are all that it looks at and mixes in.
vec4 shade()
{
    ivec2 here = ivec2(gl_FragCoord.xy), low = max(here - 1, 0), high = min(here + 1, textureSize(picture, 0) - 1);
    vec4 own = texelFetch(picture, here, 0);
    vec4 across = texelFetch(picture, ivec2(low.x, here.y), 0) + texelFetch(picture, ivec2(high.x, here.y), 0) - 2.0 * own;
    vec4 upwards = texelFetch(picture, ivec2(here.x, low.y), 0) + texelFetch(picture, ivec2(here.x, high.y), 0) - 2.0 * own;
    // A stair bends both ways; a straight edge or a thin line only one, and stays sharp.
    vec2 bends = abs(vec2(brightness(across), brightness(upwards)));
    float stair = clamp((min(bends.x, bends.y) - _EdgeThresholdMin * 0.5) * _EdgeSharpness * 3.0, 0.0, 1.0);
    return own + mix(across, upwards, bends.x / (bends.x + bends.y + 1e-4)) * (0.3 * stair);
}
#else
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
#endif
