#pragma backs shown
#pragma depth off
uniform sampler2D _MainTex;
uniform sampler2D _Glow;
uniform vec4 _Color = vec4(1.0);
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec4 seen = texture(_MainTex, uv);
    result = vec4(toPaint(toLight(seen.rgb) + texture(_Glow, uv).rgb * _Color.rgb), seen.a);
}
#endif
