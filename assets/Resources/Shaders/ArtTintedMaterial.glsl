#pragma part picture
// An open area: its colour washed toward the paper.
uniform vec4 _TintColor = vec4(1.0, 0.992, 0.98, 1.0);
uniform float _TintFactor = 0.86;
#ifdef FRAGMENT
vec4 look() { return vec4(mix(color.rgb, _TintColor.rgb, _TintFactor), color.a); }
#endif
