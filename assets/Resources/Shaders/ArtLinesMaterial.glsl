#pragma part picture
// Border lines: their edge is half-way across the soft rim, and sharp there.
#ifdef FRAGMENT
vec4 look() { return vec4(color.rgb, clamp((color.a - 0.5) / max(fwidth(color.a), 1e-4) + 0.5, 0.0, 1.0)); }
#endif
