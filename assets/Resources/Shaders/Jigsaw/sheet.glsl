// What table, paper and slots know of the sheet. It lies around the origin; its mask has mipmaps.
uniform sampler2D _PaperMask;
// Half its width and depth.
uniform vec4 _Sheet;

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

// From a window at the upper left.
vec3 daylight(vec2 p)
{
    return 0.995 + vec3(0.020, 0.024, 0.040) * clamp(dot(p / _Sheet.y, vec2(-0.3, 0.5)), -2.0, 0.2);
}
