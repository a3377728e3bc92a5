// What every image effect begins with: shade() gives the colour at uv, and one pixel of the picture is so large.
uniform sampler2D picture;
uniform vec2 pixel;
varying vec2 uv;

#ifdef VERTEX
void main()
{
    uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
#else
out vec4 result;
vec4 shade();

void main() { result = shade(); }

vec4 at(vec2 place) { return textureLod(picture, place, 0.0); }
#endif
