#pragma part picture
// A painted area that appears.
uniform sampler2D _Pattern;
uniform float _TintFactor = 0.0;
uniform float _Alpha = 1.0;
#ifdef FRAGMENT
vec4 look() { return vec4(painted(color.rgb, _Pattern, _TintFactor), color.a * _Alpha); }
#endif
