// A picture without its colours, or with fewer of them.
uniform float amount = 1.0;

vec4 shade()
{
    vec4 shown = texture(picture, uv) * color;
    return vec4(mix(shown.rgb, vec3(dot(shown.rgb, vec3(0.299, 0.587, 0.114))), amount), shown.a);
}
