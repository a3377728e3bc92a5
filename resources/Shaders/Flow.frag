// One colour with a soft sheen that wanders with uv.
vec4 shade()
{
    float sheen = 0.5 + 0.5 * cos(6.2832 * (uv.x + uv.y));
    return color + vec4(color.aaa - color.rgb, 0.0) * sheen * sheen * 0.45;
}
