// Light and particles: a picture times its colours, unlit. A vertex's outline moves it as the camera sees.
#pragma fades _GlobalColor
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
varying vec4 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    vec3 at = vec4(place, 1.0) * pose() + mat3(eyeRight, eyeUp, eyeAhead) * cornerOutline;
    gl_Position = view * vec4(at, 1.0);
    uv = cornerUv + cell;
    color = premultiplied(cornerColor * _GlobalColor);
#ifdef ADDS
    color.a = 0.0;
#endif
}
#else
vec4 shade() { return texture(_MainTex, uv) * color; }
#endif
