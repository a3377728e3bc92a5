// A picture on moving water; lengths in its own pixels, speed in waves a second.
uniform float length = 60.0;
uniform float height = 4.0;
uniform float speed = 0.4;
uniform float time = 0.0;

vec4 shade()
{
    vec2 size = vec2(textureSize(picture, 0));
    float x = sin((uv.y * size.y / length + time * speed) * 6.2832) * height / size.x;
    return texture(picture, uv + vec2(x, 0.0)) * color;
}
