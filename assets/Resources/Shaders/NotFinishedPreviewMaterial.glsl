#pragma part interface
#pragma depth off
// A picture in progress: where the map is green it is painted, where it is red it is washed toward the paper, blue is a line.
uniform sampler2D _MapTex;
uniform vec4 _TintColor = vec4(1.0);
uniform vec4 _LineColor = vec4(0.286, 0.243, 0.271, 1.0);
uniform float _TintFactor = 0.86;
uniform float _Hue = 0.0;
uniform float _Contrast = 1.0;
uniform float _Brightness = 0.0;
uniform float _Saturation = 1.0;
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv));
    vec3 painted = adjusted(seen.rgb, _Hue, _Saturation, _Brightness, _Contrast);
    vec3 map = straight(texture(_MapTex, uv)).rgb;
    float sum = max(map.r + map.g + map.b, 0.001);
    vec3 paper = mix(painted, _TintColor.rgb, _TintFactor);
    return vec4((painted * map.g + paper * map.r + _LineColor.rgb * map.b) / sum, seen.a) * color;
}
#endif
