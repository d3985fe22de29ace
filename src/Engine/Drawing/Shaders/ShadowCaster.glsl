#pragma backs shown
#pragma depth write

#ifdef VERTEX
void main() { gl_Position = ViewProjection * World * vec4(position, 1.0); }
#else
void main() { result = vec4(1.0); }
#endif
