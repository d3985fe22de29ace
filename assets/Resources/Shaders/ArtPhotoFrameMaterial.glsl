#pragma part picture
// A frame on a nine-slice mesh.
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);
#ifdef FRAGMENT
vec4 look() { return straight(texture(_MainTex, uv)) * _Color; }
#endif
