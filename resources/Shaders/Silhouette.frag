// A picture's shape alone, filled from one colour at the top to another at the bottom, or with a rainbow that wanders upwards.
uniform vec3 top = vec3(1.0);
uniform vec3 bottom = vec3(1.0);
uniform float rainbow = 0.0;
uniform float time = 0.0;

vec4 shade()
{
    vec3 hues = 0.78 + 0.26 * cos(6.2832 * (uv.y * 1.3 + uv.x * 0.5 - time * 0.5 + vec3(0.0, 0.33, 0.67)));
    return vec4(min(mix(mix(bottom, top, uv.y), hues, rainbow), 1.0), 1.0) * texture(picture, uv).a * color.a;
}
