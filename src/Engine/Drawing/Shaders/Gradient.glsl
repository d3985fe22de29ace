#pragma part interface
#pragma depth off
// From one colour on the left to another on the right, within the sprite.
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Color2 = vec4(1.0);
#ifdef FRAGMENT
vec4 look()
{
    vec4 c = straight(texture(_MainTex, uv)) * mix(_Color, _Color2, clamp(share.x, 0.0, 1.0)) * color;
    // A screen has so few steps between two near colours that they would show as bands. Spread evenly over the pixels, half a step either way hides them.
    c.rgb += (fract(dot(gl_FragCoord.xy, vec2(0.7549, 0.5698))) - 0.5) / 255.0;
    return c;
}
#endif
