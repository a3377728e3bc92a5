// A big screen behind its grid of lamps. Waves of brightness run over it, so that even a still picture lives.
#pragma name TOVRA/Stage/Zeth Tovra Backscreen
#pragma queue 5
#pragma pass Main cull=none
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform sampler2D _MaskTex;
uniform vec2 _MaskTexTiling = vec2(1.0);
// How bright the gaps between the lamps are.
uniform float _MaskBright = 0.8;
uniform vec4 _GlobalColor = vec4(1.0);
// A twentieth of the live's seconds.
uniform float _LiveTime;
varying vec3 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = view * vec4(vec4(place, 1.0) * pose(), 1.0);
    uv = cornerUv;
    float wave = sin(length((uv - 0.5) * vec2(16.0, 9.0)) - _LiveTime * 45.0);
    // The lamps make up for the gaps between them.
    color = cornerColor.rgb * _GlobalColor.rgb * _GlobalColor.a * (1.0 + 0.08 * wave) / mix(0.62, 1.0, _MaskBright);
}
#else
vec4 shade()
{
    float lamp = mix(textureLod(_MaskTex, uv * _MaskTexTiling, 0.0).r, 1.0, _MaskBright);
    return vec4(textureLod(_MainTex, uv, 0.0).rgb * color * lamp, 1.0);
}
#endif
