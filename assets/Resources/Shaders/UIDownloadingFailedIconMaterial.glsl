#pragma part interface
#pragma depth off
// An icon that says "not here yet": grey, paler and half see-through.
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv)) * color;
    return vec4(vec3(mix(dot(seen.rgb, vec3(0.299, 0.587, 0.114)), 0.7, 0.4)), seen.a * 0.6);
}
#endif
