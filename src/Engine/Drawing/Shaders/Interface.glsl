#pragma part interface
#pragma depth off
// What most interface elements are drawn with: a sprite or text in one colour.
#ifdef FRAGMENT
vec4 look() { return straight(texture(_MainTex, uv)) * color; }
#endif
