// A figure as in a drawing: two tones from a light that stays at the camera's upper left, a rim of light on the other side, and a line
// of ink around it. The vertex's alpha says how much of the rim it takes.
uniform sampler2D _MainTex;
uniform vec4 _GlobalColor = vec4(1.0);
// Shade is violet on what is white or cool, and rose on skin and all else that is warm.
uniform vec4 _ShadeColor = vec4(0.78, 0.75, 0.92, 1.0);
uniform vec4 _WarmShadeColor = vec4(0.9, 0.77, 0.8, 1.0);
uniform vec4 _RimColor = vec4(1.0, 0.94, 0.98, 0.32);
// Towards the light, as the camera sees: right, up, away.
uniform vec3 _LightWay = vec3(-0.42, 0.48, -0.77);
// The outline's widest, in pixels of a picture 750 high.
uniform float _InkWidth = 2.3;
// Metres by which it counts as nearer to the camera than it is: brows show through the fringe.
uniform float _Pull = 0.0;
varying vec4 color;
varying vec2 uv;
#ifndef PASS_Outline
// Above 0 it is lit; above 0 it lies in the rim.
varying vec2 tone;
#endif

#ifdef VERTEX
void main()
{
    mat3x4 toWorld = pose();
    vec3 at = vec4(place, 1.0) * toWorld;
    vec3 toEye = normalize(eye - at);
    gl_Position = view * vec4(at + toEye * _Pull, 1.0);
    uv = cornerUv + cell;
#ifdef PASS_Outline
    // A little behind, or it would show in specks through whatever is thin.
    gl_Position = view * vec4(at - toEye * 0.002, 1.0);
    vec2 way = (view * vec4(vec4(cornerOutline, 0.0) * toWorld, 0.0)).xy / pixel;
    // Thinner where the figure is seen small, but never lost.
    float pixelsAMetre = (view * vec4(eyeUp, 0.0)).y / pixel.y / gl_Position.w;
    float widest = _InkWidth * area.w / 750.0;
    float width = cornerInk.a * clamp(pixelsAMetre * 0.0042, max(0.45 * widest, 0.8), max(widest, 0.8));
    gl_Position.xy += way / max(length(way), 1e-6) * width * pixel * gl_Position.w;
    color = vec4(cornerInk.rgb * _GlobalColor.rgb, 1.0);
#else
    vec3 normal = normalize(vec4(cornerNormal, 0.0) * toWorld);
    vec3 seen = vec3(dot(normal, eyeRight), dot(normal, eyeUp), -dot(normal, toEye));
    // The rim is broad on the far side and runs thinly over the top, which keeps dark hair apart from a dark stage.
    float edge = max(seen.x * 0.9 + seen.y * 0.35 + seen.z * 0.45, 0.84 + seen.z * 0.62 + seen.y * 0.1 - max(-seen.y, 0.0));
    tone = vec2(dot(seen, _LightWay) - 0.22 - cornerShade * 1.3, edge * cornerColor.a - 0.62);
    color = vec4(cornerColor.rgb * _GlobalColor.rgb, 1.0);
#endif
}
#else
vec4 shade()
{
#ifdef PASS_Outline
    return color;
#else
    vec4 own = texture(_MainTex, uv);
    vec3 painted = own.rgb * color.rgb;
    vec3 dusk = mix(_ShadeColor.rgb, _WarmShadeColor.rgb, clamp((painted.r - painted.b) * 12.0 - 0.3, 0.0, 1.0));
    painted *= mix(dusk, vec3(1.0), clamp(tone.x * 14.0 + 0.5, 0.0, 1.0));
    vec3 rim = _RimColor.rgb * _GlobalColor.rgb * (_RimColor.a * clamp(tone.y * 9.0, 0.0, 1.0) * own.a);
    return vec4(painted + rim * (1.0 - painted * 0.6), own.a);
#endif
}
#endif
