#pragma part interface
#pragma depth off
// An image without its colours.
#ifdef FRAGMENT
vec4 look()
{
    vec4 seen = straight(texture(_MainTex, uv)) * color;
    return vec4(vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), seen.a);
}
#endif
