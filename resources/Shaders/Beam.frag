// A beam from the top of its rectangle, widening downwards, which adds to what lies under it.
vec4 shade()
{
    float width = mix(0.5, 0.06, uv.y);
    float near = max(0.0, 1.0 - abs(uv.x - 0.5) / width);
    return vec4(color.rgb * near * near * uv.y * min(1.0, 8.0 - 8.0 * uv.y), 0.0);
}
