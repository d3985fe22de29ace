#pragma part interface
#pragma depth off
// A picture that appears, washed toward the paper as far as the tint says.
uniform float _Alpha = 1.0;
uniform float _TintFactor = 0.0;
uniform vec4 _TintColor = vec4(1.0, 0.992, 0.98, 1.0);
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv)) * color;
    return vec4(mix(seen.rgb, _TintColor.rgb, _TintFactor), seen.a * _Alpha);
}
#endif
