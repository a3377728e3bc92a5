// A glyph from a picture of distances: 0.75 is its edge, 1/16 one texel. shape holds how far the edge is moved
// outwards, over how much it fades, in texels, and whether the inside is left to the glyph that follows.
vec4 shade()
{
    float inside = (texture(picture, uv).r - 0.75) * 16.0;
    vec2 texel = uv * vec2(textureSize(picture, 0));
    float pixel = length(vec2(dFdx(texel.x), dFdy(texel.x)));
    float ink = clamp((inside + shape.x) / max(pixel, shape.y) + 0.5, 0.0, 1.0);
    return color * (ink - shape.z * clamp(inside / pixel - 1.0, 0.0, 1.0));
}
