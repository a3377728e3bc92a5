// A picture laid side by side, unlit.
#pragma pass Main
#include "Mesh.glsl"
uniform sampler2D _MainTex;
uniform vec2 _MainTexTiling = vec2(1.0);
varying vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = view * vec4(vec4(place, 1.0) * pose(), 1.0);
    uv = cornerUv * _MainTexTiling;
}
#else
vec4 shade() { return texture(_MainTex, uv); }
#endif
