// A cone of light in haze, on a flat strip. Its uv is the way from its axis and how far along it is, from 0 to 1;
// its shade is its half width.
#pragma name TOVRA/Effect_Light/LightBeam
#pragma fades _GlobalColor
#pragma pass Main blend cull=none
#include "Mesh.glsl"
uniform vec4 _GlobalColor = vec4(1.0);
varying vec3 color;
varying vec3 within;

#ifdef VERTEX
void main()
{
    gl_Position = view * vec4(vec4(place, 1.0) * pose(), 1.0);
    within = vec3(cornerUv, cornerShade);
    color = premultiplied(cornerColor * _GlobalColor).rgb;
}
#else
vec4 shade()
{
    float aside = within.x / within.z, inner = max(1.0 - aside * aside, 0.0), left = 1.0 - within.y;
    // A bright thread in the middle of a cone with a soft edge.
    float core = inner * inner;
    core *= core;
    float across = min(inner * 2.2, 1.0) * 0.5 * inner + 0.5 * core * core;
    return vec4(color * across * min(left * 2.0, 1.0) * (0.42 + left * left * left), 0.0);
}
#endif
