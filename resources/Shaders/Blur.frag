// The average along one way, up to the radius in pixels; nearer ones count more. Between two pixels both are read at once.
uniform vec2 way = vec2(0.0);
uniform float radius = 0.0;

vec4 shade()
{
    vec4 sum = texture(picture, uv);
    float all = 1.0;
    for (float away = 1.5; away < radius + 1.0; away += 2.0)
    {
        float part = 2.0 * exp(-4.0 * away * away / (radius * radius));
        sum += (texture(picture, uv + way * away) + texture(picture, uv - way * away)) * part;
        all += 2.0 * part;
    }
    return sum / all * color;
}
