#pragma part picture
// A picture as it is.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
uniform vec4 _Color = vec4(1.0);
#ifdef FRAGMENT
vec4 look() { return straight(texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw)) * color * _Color; }
#endif
