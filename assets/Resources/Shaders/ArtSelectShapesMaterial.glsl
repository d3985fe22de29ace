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
    // At once, for both sizes together look smeared to whoever stops there.
    vec2 at = place * _Pattern_ST.xy / exp2(floor(log2(_PatternPixel * 500.0)));
    float share = straight(texture(_Pattern, at)).r;
    // A colour about as bright as the paper is hatched darker, and lighter on dark paper: so the pattern shows, and so does paint on it.
    // On light paper that goes for middle tones, too: mint and lavender can hardly be seen there.
    const vec3 seen = vec3(0.3, 0.59, 0.11);
    float paper = dot(_TintColor.rgb, seen);
    float nearness = 1.0 - smoothstep(0.05, paper > 0.5 ? 0.45 : 0.3, abs(dot(color.rgb, seen) - paper));
    vec3 dark = color.rgb * color.rgb * 0.62;
    // Paper takes colour from it: without more of its own, mint and sky blue would look grey.
    dark = mix(vec3(dot(dark, seen)), dark, 1.5);
    vec3 ink = mix(color.rgb, paper > 0.5 ? dark : mix(color.rgb, vec3(1.0), 0.65), nearness);
    return vec4(mix(_TintColor.rgb, ink, share) * (1.0 - _TintFactor), color.a);
}
#endif
