// Lit as in a drawing: a soft step from light to shade, and a thin rim of light where the surface turns away.
in vec3 normal;
uniform vec4 tint = vec4(1.0);
uniform vec3 lightWay = vec3(0.3, -0.6, 0.7);
uniform vec4 lightColor = vec4(1.0);
uniform vec4 shadeColor = vec4(0.66, 0.61, 0.9, 1.0);

vec4 shade()
{
    vec3 away = normalize(normal);
    float lit = smoothstep(-0.08, 0.28, dot(away, -lightWay));
    float rim = smoothstep(0.55, 0.95, 1.0 + away.z) * 0.35 * lit;
    vec4 own = texture(picture, uv) * color * tint;
    return vec4(own.rgb * mix(shadeColor.rgb, lightColor.rgb, lit) + rim * own.a * lightColor.rgb, own.a);
}
