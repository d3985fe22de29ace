#pragma include Grid/grain Grid/print Grid/plane
#pragma blend alpha
#pragma queue 2700
// The table of colours beside the picture: swatches as they are, lines and text in the ink of the theme.
uniform sampler2D _Legend_Fill; // black
uniform sampler2D _Legend_Frame; // black
uniform float _Dark_Mode = 0.0;

#ifndef VERTEX
void main()
{
    vec4 fill = texture(_Legend_Fill, uv, -0.5);
    float ink = texture(_Legend_Frame, uv, -0.5).r;
    paint(straight(mix(fill, vec4(mix(Ink, Canvas, _Dark_Mode), 1.0), ink)));
}
#endif
