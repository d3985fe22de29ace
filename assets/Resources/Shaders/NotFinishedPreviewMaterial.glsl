#pragma part interface
#pragma depth off
// A picture in progress: where the map is green it is painted, where it is red it is washed toward the paper, blue is a line.
// Gold shows through where the map does not cover it.
uniform sampler2D _MapTex;
uniform vec4 _TintColor = vec4(1.0);
uniform vec4 _LineColor = vec4(0.286, 0.243, 0.271, 1.0);
uniform vec4 _GoldColor = vec4(0.965, 0.788, 0.424, 1.0);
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
    vec4 covering = texture(_MapTex, uv);
    vec3 map = straight(covering).rgb;
    float sum = max(map.r + map.g + map.b, 0.001);
    vec3 paper = mix(painted, _TintColor.rgb, _TintFactor);
    vec3 shown = (painted * map.g + paper * map.r + _LineColor.rgb * map.b) / sum;
    return vec4(mix(_GoldColor.rgb, shown, covering.a), seen.a) * color;
}
#endif
