// A picture times its colour. All colours are premultiplied.
vec4 shade()
{
    return texture(picture, uv) * color;
}
