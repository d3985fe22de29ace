#pragma backs shown
#pragma depth off
// Brings a picture of light to a target of painted colours, which ends at white.
uniform sampler2D _MainTex;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec4 seen = texture(_MainTex, uv);
    result = vec4(toPaint(seen.rgb), seen.a);
}
#endif
