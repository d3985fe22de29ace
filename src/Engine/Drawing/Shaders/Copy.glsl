#pragma backs shown
#pragma depth off
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0 * _MainTex_ST.xy + _MainTex_ST.zw; }
#else
void main() { result = texture(_MainTex, uv); }
#endif
