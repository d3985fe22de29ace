#pragma keywords MASKED
#pragma include Jigsaw/sheet
#pragma blend alpha
#pragma queue 2350
// Print, slots and the shade of placed pieces, laid over the paper. Both pictures have mipmaps.
uniform sampler2D _Lines; // black
uniform sampler2D _AmbientOcclusion; // black
uniform vec4 _LinesTiling;
uniform vec4 _LinesOffset;
// The middle half of the mask is the puzzle.
uniform vec4 _MaskLinesTiling;
uniform vec4 _MaskLinesOffset;
uniform vec4 _AmbientOcclusionTiling;
uniform vec4 _AmbientOcclusionOffset;
uniform vec4 _PaperColor = vec4(0.996, 0.980, 0.949, 1.0);
uniform vec4 _LineColor = vec4(0.365, 0.290, 0.282, 0.55);
uniform vec4 _FigureColor = vec4(0.965, 0.788, 0.424, 1.0);
uniform vec4 _ShadeColor = vec4(0.44, 0.35, 0.33, 1.0);
uniform float _Wash = 0.38;
between vec2 place;
between vec2 linesAt;
between vec2 maskAt;
between vec2 shadeAt;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xz;
    linesAt = uv0 * _LinesTiling.xy + _LinesOffset.xy;
    maskAt = uv0 * _MaskLinesTiling.xy + _MaskLinesOffset.xy;
    shadeAt = uv0 * _AmbientOcclusionTiling.xy + _AmbientOcclusionOffset.xy;
}
#else
// Alpha of the lines: 0 in a figure, a quarter on the picture, 1 on a line. The ink's colour is multiplied by its alpha.
vec4 ink(vec4 lines)
{
    float line = clamp((lines.a - 0.25) / 0.75, 0.0, 1.0);
    vec3 picture = min(lines.rgb * 4.0 / max(1.0 - line, 0.05), 1.0);
    // From afar the print invites; from near it steps back behind the pieces.
    float far = smoothstep(3.0, 5.2, Eye.y / _Sheet.x);
    vec4 c = vec4(picture, 1.0) * _Wash * mix(0.33, 1.0, far);
    c = mix(c, vec4(_FigureColor.rgb, 1.0) * mix(0.6, 1.0, far), clamp(1.0 - lines.a * 4.0, 0.0, 1.0));
    return mix(c, vec4(_LineColor.rgb, 1.0), line * _LineColor.a);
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
    // The picture holds only the inner half of the rim's line; its last pixels go on outside for the other.
    vec2 inside = clamp((0.2504 - abs(maskAt - 0.5)) / max(fwidth(maskAt), 1e-6) + 0.5, 0.0, 1.0);
    vec4 c = ink(texture(_Lines, linesAt, -0.5)) * inside.x * inside.y * sheet(place, 0.7 * length(dFdx(place)));

    // Blending darkens all colours alike, so the warmth of the shade is given back as paper.
    vec3 light = mix(vec3(1.0), _ShadeColor.rgb, shade(shadeAt));
    float least = min(light.g, light.b);
    float alpha = 1.0 - (1.0 - c.a) * least;
    vec3 color = c.rgb * light + _PaperColor.rgb * (1.0 - c.a) * (light - least);
    paint(vec4(color * daylight(place) / max(alpha, 1e-4), alpha));
}
#endif
