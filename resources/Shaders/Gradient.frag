// A colour that changes over a large area. A grain finer than one step of brightness keeps it from showing bands.
vec4 shade()
{
    float grain = fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
    return color + (grain - 0.5) / 256.0 * color.a;
}
