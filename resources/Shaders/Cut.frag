// A group's picture, as far as the shapes cover it that stand at the same pixels of another one.
uniform sampler2D shapes;

vec4 shade()
{
    return texture(picture, uv) * texelFetch(shapes, ivec2(gl_FragCoord.xy), 0).a * color.a;
}
