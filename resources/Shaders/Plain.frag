// One colour, or one at each corner.
vec4 shade()
{
    return color;
}
