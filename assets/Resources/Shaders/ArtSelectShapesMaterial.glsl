#pragma part picture
// Open areas of the chosen colour: the pattern tells how much of the colour covers the paper.
uniform sampler2D _Pattern;
uniform vec4 _Pattern_ST;
uniform vec4 _TintColor = vec4(0.961, 0.937, 0.906, 1.0);
uniform float _TintFactor = 0.0;
// The size of a pixel in the picture.
uniform float _PatternPixel = 0.17;
#ifdef FRAGMENT
vec4 look()
{
    // A pattern that grew with the picture would be too fine or too coarse: it doubles whenever the picture halves.
    float size = log2(_PatternPixel * 500.0);
    vec2 at = place * _Pattern_ST.xy / exp2(floor(size));
    float share = mix(straight(texture(_Pattern, at)).r, straight(texture(_Pattern, at / 2.0)).r, smoothstep(0.7, 1.0, fract(size)));
    return vec4(mix(_TintColor.rgb, color.rgb, share) * (1.0 - _TintFactor), color.a);
}
#endif
