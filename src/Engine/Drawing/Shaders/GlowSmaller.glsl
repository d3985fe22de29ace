#pragma backs shown
#pragma depth off
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Pixels;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec4 sum = texture(_MainTex, uv) * 4.0;
    for (int i = 0; i < 4; i++) sum += texture(_MainTex, uv + (vec2(i & 1, i >> 1) * 2.0 - 1.0) * _MainTex_Pixels.zw);
    result = sum / 8.0;
}
#endif
