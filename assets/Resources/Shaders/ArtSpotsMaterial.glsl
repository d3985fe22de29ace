#pragma part picture
// Paint that spreads in an area, spot by spot.
uniform sampler2D _Pattern;
uniform float _TintFactor = 0.0;
#ifdef FRAGMENT
vec4 look() { return vec4(painted(color.rgb, _Pattern, _TintFactor), color.a); }
#endif
