#pragma backs shown
#pragma depth off
#pragma blend alpha
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main() { result = vec4(texture(_MainTex, uv).rgb * _Color.rgb, 0.0); }
#endif
