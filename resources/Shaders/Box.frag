// A rounded rectangle. uv is the place seen from its centre; shape holds half its size, the corner's radius and the
// width of the border, whose colour is second. A negative width fades the edge over that length: a shadow or a glow.
vec4 shade()
{
    vec2 beyond = abs(uv) - shape.xy + shape.z;
    float distance = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - shape.z;
    float pixel = length(vec2(dFdx(uv.x), dFdy(uv.x)));
    if (shape.w < 0.0)
    {
        // Around a hollow box it fades to both sides of the border.
        if (dot(second, vec4(1.0)) > 0.0) distance = abs(distance);
        float fade = clamp(0.5 + 0.5 * distance / shape.w, 0.0, 1.0);
        return color * (fade * fade * (3.0 - 2.0 * fade));
    }
    float outer = clamp(0.5 - distance / pixel, 0.0, 1.0);
    float inner = clamp(0.5 - (distance + shape.w) / pixel, 0.0, 1.0);
    // The border lies under the inside, so that a translucent one does not show twice.
    return mix(second, color, shape.w > 0.0 ? inner : 1.0) * outer;
}
