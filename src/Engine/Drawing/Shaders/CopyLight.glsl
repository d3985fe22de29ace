#pragma backs shown
#pragma depth off
// Brings a picture of light to a target of painted colours; what is brighter than white fades into it.
uniform sampler2D _MainTex;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec4 seen = texture(_MainTex, uv);
    vec3 light = seen.rgb;
    vec3 soft = 0.8 + 0.2 * (1.0 - exp(-(light - 0.8) / 0.2));
    result = vec4(toPaint(mix(light, soft, step(0.8, light))), seen.a);
}
#endif
