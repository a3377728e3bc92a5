// A light in its colour, which burns white where its picture is white.
vec4 shade()
{
    vec4 stick = texture(picture, uv);
    return vec4(color.rgb * stick.a + stick.rgb * (1.0 - color.rgb), stick.a * 0.6);
}
