#pragma keywords MASKED
#pragma include Jigsaw/sheet
#pragma blend alpha
#pragma backs shown
#pragma queue 2300
// The sheet under a puzzle, for a sprite whose picture is the grain.
uniform sampler2D _MainTex;
uniform vec4 _PaperColor = vec4(0.996, 0.980, 0.949, 1.0);
uniform float _Grain = 0.055;
between vec2 place;
between vec2 uv;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xz;
    uv = uv0;
}
#else
void main()
{
    vec3 paper = _PaperColor.rgb + _Grain * (texture(_MainTex, uv, -0.5).r - 0.5);
    paint(vec4(paper * daylight(place), sheet(place, 0.7 * length(dFdx(place)))));
}
#endif
