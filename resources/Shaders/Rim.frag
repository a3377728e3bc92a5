// A line whose two edges are smooth; uv.x runs across it.
vec4 shade()
{
    float pixel = length(vec2(dFdx(uv.x), dFdy(uv.x)));
    return color * clamp(min(uv.x, 1.0 - uv.x) / pixel, 0.0, 1.0);
}
