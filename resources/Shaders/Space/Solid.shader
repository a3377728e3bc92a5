// Lit as in a drawing, by the scene's Light: a soft step from light to shade, and a thin rim where the surface turns away.
#pragma pass Main
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
uniform vec3 lightWay;
uniform vec4 lightColor;
uniform vec4 shadeColor;
varying vec4 color;
varying vec2 uv;
varying vec3 normal;

#ifdef VERTEX
void main()
{
    mat3x4 toWorld = pose();
    gl_Position = view * vec4(vec4(place, 1.0) * toWorld, 1.0);
    normal = vec4(cornerNormal, 0.0) * toWorld;
    uv = cornerUv + cell;
    color = premultiplied(cornerColor * _GlobalColor);
}
#else
vec4 shade()
{
    vec3 away = normalize(normal);
    float lit = smoothstep(-0.08, 0.28, dot(away, -lightWay));
    float rim = smoothstep(0.55, 0.95, 1.0 + dot(away, eyeAhead)) * 0.35 * lit;
    vec4 own = texture(_MainTex, uv) * color;
    return vec4(own.rgb * mix(shadeColor.rgb, lightColor.rgb, lit) + rim * own.a * lightColor.rgb, own.a);
}
#endif
