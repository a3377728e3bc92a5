// Light from a picture whose red takes the lamp's colour and whose green burns white. A vertex's outline moves it as the camera sees;
// its normal says how it twinkles: how much, how fast, and when.
#pragma name TOVRA/Effect_Light/Lamps
#pragma fades _GlobalColor
#pragma pass Main blend cull=none
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
// A twentieth of the live's seconds.
uniform float _LiveTime;
varying vec4 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    vec3 at = vec4(place, 1.0) * pose() + mat3(eyeRight, eyeUp, eyeAhead) * cornerOutline;
    gl_Position = view * vec4(at, 1.0);
    uv = cornerUv;
    float twinkle = 1.0 - cornerNormal.x * (0.5 + 0.5 * sin(_LiveTime * 20.0 * cornerNormal.y + cornerNormal.z));
    color = premultiplied(cornerColor * _GlobalColor) * twinkle;
    color.a = max(color.r, max(color.g, color.b));
}
#else
vec4 shade()
{
    vec2 light = textureLod(_MainTex, uv, 0.0).rg;
    return vec4(color.rgb * light.x + color.a * light.y, 0.0);
}
#endif
