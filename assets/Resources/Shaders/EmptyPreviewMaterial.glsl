#pragma part interface
#pragma depth off
// A picture that nobody has begun: its colours washed toward the paper, with its lines.
uniform sampler2D _LinesTex;
uniform vec4 _TintColor = vec4(1.0);
uniform vec4 _LineColor = vec4(0.286, 0.243, 0.271, 1.0);
uniform float _TintFactor = 0.14; // How much of the colours shows.
uniform float _Hue = 0.0;
uniform float _Contrast = 1.0;
uniform float _Brightness = 0.0;
uniform float _Saturation = 1.0;
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv));
    vec3 paper = mix(_TintColor.rgb, adjusted(seen.rgb, _Hue, _Saturation, _Brightness, _Contrast), _TintFactor);
    // Lines are dark on white or on nothing. Their ink is not quite black, and counts as full all the same.
    vec4 line = straight(texture(_LinesTex, uv));
    float drawn = min(1.0, 1.25 * line.a * (1.0 - dot(line.rgb, vec3(0.299, 0.587, 0.114))));
    return vec4(mix(paper, _LineColor.rgb, drawn), seen.a) * color;
}
#endif
