#pragma keywords MASKED
#pragma include Jigsaw/sheet
// The table, with the shadow of the sheet. The wood repeats, and has mipmaps.
uniform sampler2D _Wood;
uniform vec4 _WoodLight = vec4(0.922, 0.831, 0.702, 1.0);
uniform vec4 _WoodDark = vec4(0.800, 0.659, 0.494, 1.0);
uniform vec4 _ShadeColor = vec4(0.44, 0.35, 0.33, 1.0);
between vec2 place;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xz;
}
#else
// Boards of 0.31 run across the screen, each from another part of the tree.
vec3 table(vec2 p, float pixel)
{
    float row = p.y / 0.31 + 0.37;
    float board = floor(row);
    float grain = texture(_Wood, p * vec2(0.9, 1.8) + board * vec2(0.37, 0.21), -0.5).r;
    vec3 c = mix(_WoodDark.rgb, _WoodLight.rgb, grain + 0.08 + 0.18 * (fract(board * 0.382) - 0.5));
    float joint = (0.5 - abs(row - board - 0.5)) * 0.31;
    return c * (1.0 - 0.17 * clamp((0.0007 - joint) / pixel + 0.5, 0.0, 1.0));
}

void main()
{
    float sheetShade = 0.30 * sheet(place + vec2(-0.004, 0.010), 0.022) + 0.35 * sheet(place + vec2(-0.001, 0.002), 0.003);
    paint(vec4(table(place, length(dFdx(place))) * mix(vec3(1.0), _ShadeColor.rgb, sheetShade) * daylight(place), 1.0));
}
#endif
