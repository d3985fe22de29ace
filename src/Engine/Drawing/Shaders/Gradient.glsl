#pragma part interface
#pragma depth off
// From one colour on the left to another on the right, within the sprite.
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Color2 = vec4(1.0);
#ifdef FRAGMENT
vec4 look() { return straight(texture(_MainTex, uv)) * mix(_Color, _Color2, clamp(share.x, 0.0, 1.0)) * color; }
#endif
