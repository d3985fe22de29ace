#pragma part picture
// Border lines.
#ifdef FRAGMENT
vec4 look() { return color; }
#endif
