// What a stage is built of. Its light is painted into picture and vertex colours; the script dims and tints it.
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
varying vec3 color;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = view * vec4(vec4(place, 1.0) * pose(), 1.0);
    uv = cornerUv;
    color = cornerColor.rgb * _GlobalColor.rgb;
}
#elif defined(PLAIN)
vec4 shade() { return vec4(color, 1.0); }
#else
vec4 shade() { return textureLod(_MainTex, uv, 0.0) * vec4(color, 1.0); }
#endif
