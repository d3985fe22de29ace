#pragma blend alpha
#pragma backs shown
// A band in the colours of its points, which may give more light than white.
uniform float _Brightness = 1.0;
between vec4 color;

#ifdef VERTEX
void main()
{
    gl_Position = ViewProjection * World * vec4(position, 1.0);
    color = vertexColor;
}
#else
void main() { shine(toLight(color.rgb) * _Brightness, color.a); }
#endif
