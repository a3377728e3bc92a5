// A painted floor that mirrors the stage, the more the flatter it is seen.
#pragma name TOVRA/Stage/GlossyFloor
#pragma pass Main unmirrored
#pragma clear _ReflectionTex
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform sampler2D _ReflectionTex;
uniform vec4 _GlobalColor = vec4(1.0);
varying vec2 uv;
varying float gloss;

#ifdef VERTEX
void main()
{
    vec3 at = vec4(place, 1.0) * pose();
    gl_Position = view * vec4(at, 1.0);
    uv = cornerUv;
    gloss = mix(0.5, 0.2, clamp(normalize(eye - at).y * 2.0, 0.0, 1.0));
}
#else
vec4 shade()
{
    vec4 mirrored = textureLod(_ReflectionTex, (gl_FragCoord.xy - area.xy) / area.zw, 0.0) * gloss;
    return vec4(texture(_MainTex, uv).rgb * _GlobalColor.rgb * (1.0 - 0.5 * mirrored.a) + mirrored.rgb, 1.0);
}
#endif
