#pragma part interface
#pragma depth off
// A band of light crosses the sprite while the first phase goes from 0 to 1; the second brightens all of it.
uniform float _MovingFlashPhase = 0.0;
uniform float _StaticFlashPhase = 0.0;
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv)) * color;
    // Slanted, and beyond the edges at both ends.
    float away = abs(share.x + share.y * 0.25 - mix(-0.3, 1.55, _MovingFlashPhase));
    float flash = smoothstep(0.25, 0.0, away) * 0.32 + _StaticFlashPhase * 0.35;
    return vec4(mix(seen.rgb, vec3(1.0), clamp(flash, 0.0, 1.0)), seen.a);
}
#endif
