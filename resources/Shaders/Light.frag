// A soft light in the middle of its rectangle, which adds to what lies under it.
vec4 shade()
{
    float near = max(0.0, 1.0 - 2.0 * length(uv - 0.5));
    return vec4(color.rgb * near * near, 0.0);
}
