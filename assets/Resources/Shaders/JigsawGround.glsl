#pragma keywords MASKED
// Table, sheet, slots and the shade of placed pieces in one pass. The puzzle lies around the origin.
// Wood and paper repeat; all pictures have mipmaps.
uniform sampler2D _Wood;
uniform sampler2D _Paper;
uniform sampler2D _PaperMask;
uniform sampler2D _Lines; // black
uniform sampler2D _AmbientOcclusion; // black
uniform vec4 _LinesTiling;
uniform vec4 _LinesOffset;
uniform vec4 _AmbientOcclusionTiling;
uniform vec4 _AmbientOcclusionOffset;
// Half the width and depth of the sheet.
uniform vec4 _Sheet;
uniform vec4 _WoodLight = vec4(0.922, 0.831, 0.702, 1.0);
uniform vec4 _WoodDark = vec4(0.800, 0.659, 0.494, 1.0);
uniform vec4 _PaperColor = vec4(0.996, 0.980, 0.949, 1.0);
uniform vec4 _LineColor = vec4(0.365, 0.290, 0.282, 0.55);
uniform vec4 _FigureColor = vec4(0.965, 0.788, 0.424, 1.0);
uniform vec4 _ShadeColor = vec4(0.44, 0.35, 0.33, 1.0);
uniform float _Wash = 0.38;
between vec2 place;
between vec2 linesAt;
between vec2 shadeAt;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xz;
    linesAt = uv0 * _LinesTiling.xy + _LinesOffset.xy;
    shadeAt = uv0 * _AmbientOcclusionTiling.xy + _AmbientOcclusionOffset.xy;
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

float outsideSheet(vec2 p)
{
    vec2 q = abs(p) - _Sheet.xy + 0.012;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - 0.012;
}

// How much of the sheet is here, with an edge of that width.
float sheet(vec2 p, float soft)
{
#ifdef MASKED
    vec2 at = p / _Sheet.xy * 0.5 + 0.5;
    float mask = textureLod(_PaperMask, clamp(at, 0.0, 1.0), log2(soft * 0.4 * float(textureSize(_PaperMask, 0).y) / _Sheet.y)).r;
    return mask * (1.0 - smoothstep(0.0, soft, outsideSheet(p)));
#else
    return 1.0 - smoothstep(-soft, soft, outsideSheet(p));
#endif
}

// Alpha of the lines: 0 in a figure, a quarter on the picture, 1 on a line.
vec3 slots(vec3 paper, vec4 lines)
{
    float line = clamp((lines.a - 0.25) / 0.75, 0.0, 1.0);
    vec3 picture = min(lines.rgb * 4.0 / max(1.0 - line, 0.05), 1.0);
    // From afar the print invites; from near it steps back behind the pieces.
    float far = smoothstep(3.0, 5.2, Eye.y / _Sheet.x);
    vec3 c = mix(paper, picture, _Wash * mix(0.33, 1.0, far));
    c = mix(c, mix(paper, _FigureColor.rgb, mix(0.6, 1.0, far)), clamp(1.0 - lines.a * 4.0, 0.0, 1.0));
    return mix(c, _LineColor.rgb, line * _LineColor.a);
}

// A tight dark rim and a wide soft shade, down and to the right. Levels are those of a picture 512 long.
float shade(vec2 at)
{
    vec2 edge = clamp((0.5 - abs(at - 0.5)) * 60.0, 0.0, 1.0);
    float rim = textureLod(_AmbientOcclusion, at + vec2(-0.001, 0.0), 2.0).a;
    float wide = textureLod(_AmbientOcclusion, at + vec2(-0.005, 0.004), 3.0).a;
    return (0.36 * rim + 0.56 * wide) * edge.x * edge.y;
}

void main()
{
    float pixel = length(dFdx(place));
    float sheetShade = 0.30 * sheet(place + vec2(-0.004, 0.010), 0.022) + 0.35 * sheet(place + vec2(-0.001, 0.002), 0.003);
    vec3 wood = table(place, pixel) * mix(vec3(1.0), _ShadeColor.rgb, sheetShade);
    vec3 printed = slots(_PaperColor.rgb, texture(_Lines, linesAt, -0.5));
    // The picture holds only the inner half of the rim's line; its last pixels go on outside for the other.
    vec2 inside = clamp((0.5008 - abs(linesAt - 0.5)) / fwidth(linesAt) + 0.5, 0.0, 1.0);
    vec3 paper = mix(_PaperColor.rgb, printed, inside.x * inside.y);
    paper += 0.055 * (texture(_Paper, place * 2.6, -0.5).r - 0.5);
    vec3 c = mix(wood, paper, sheet(place, 0.7 * pixel)) * mix(vec3(1.0), _ShadeColor.rgb, shade(shadeAt));
    // A window at the upper left.
    paint(vec4(c * (0.995 + vec3(0.020, 0.024, 0.040) * clamp(dot(place / _Sheet.y, vec2(-0.3, 0.5)), -2.0, 0.2)), 1.0));
}
#endif
