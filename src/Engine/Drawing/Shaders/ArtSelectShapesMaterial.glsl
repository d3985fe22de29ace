#pragma part picture
// Open areas of the chosen colour: the pattern tells how much of the colour covers the paper.
uniform sampler2D _Pattern;
uniform vec4 _Pattern_ST;
uniform vec4 _TintColor = vec4(0.961, 0.937, 0.906, 1.0);
uniform float _TintFactor = 0.0;
#ifdef FRAGMENT
vec4 look()
{
    float share = straight(texture(_Pattern, place / 32.0 * _Pattern_ST.xy)).r;
    return vec4(mix(_TintColor.rgb, color.rgb, share) * (1.0 - _TintFactor), color.a);
}
#endif
