#pragma part interface
#pragma depth off
// A finished picture in its corrected colours.
uniform vec4 _Color = vec4(1.0);
uniform float _Hue = 0.0;
uniform float _Contrast = 1.0;
uniform float _Brightness = 0.0;
uniform float _Saturation = 1.0;
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv));
    return vec4(adjusted(seen.rgb, _Hue, _Saturation, _Brightness, _Contrast), seen.a) * _Color * color;
}
#endif
