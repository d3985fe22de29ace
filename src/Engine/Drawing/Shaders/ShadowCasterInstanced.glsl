#pragma backs shown
#pragma depth write

#ifdef VERTEX
void main()
{
    gl_Position = ViewProjection * World * vec4(instancePosition(position), 1.0);
    if (instanceColor.a <= 0.0) gl_Position = vec4(2.0, 2.0, 2.0, 1.0);
}
#else
void main() { result = vec4(1.0); }
#endif
