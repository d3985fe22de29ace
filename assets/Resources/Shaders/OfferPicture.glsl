#pragma part interface
#pragma depth off
// The picture of an offer. The tint washes it out, like one that is still to be coloured.
uniform float _TintFactor;
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv)) * color;
    return vec4(mix(seen.rgb, vec3(1.0), clamp(_TintFactor, 0.0, 1.0)), seen.a);
}
#endif
