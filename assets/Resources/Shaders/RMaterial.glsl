#pragma part picture
// One channel of the map that tells how far a picture has come.
#ifdef FRAGMENT
vec4 look() { return vec4(1.0, 0.0, 0.0, color.a); }
#endif
