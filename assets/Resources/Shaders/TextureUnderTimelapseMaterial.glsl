#pragma part picture
// The picture that fades while its history is shown above it.
uniform sampler2D _MainTex;
uniform vec4 _Tint = vec4(1.0);
#ifdef FRAGMENT
vec4 look() { return straight(texture(_MainTex, uv)) * _Tint; }
#endif
