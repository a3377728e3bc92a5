// A ring of light, which adds to what lies under it.
vec4 shade()
{
    float near = max(0.0, 1.0 - abs(length(uv - 0.5) * 2.0 - 0.72) / 0.28);
    return vec4(color.rgb * near * near * near, 0.0);
}
