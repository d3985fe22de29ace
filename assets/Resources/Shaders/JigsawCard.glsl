#pragma blend alpha
#pragma queue 2400
// A card that lies on the table, with its shadow. It takes four fifths of the plane that it is drawn on.
uniform vec4 _Color = vec4(1.0);
between vec2 at;
between vec2 halfSize;

#ifdef VERTEX
void main()
{
    gl_Position = ViewProjection * World * vec4(position, 1.0);
    vec2 scale = vec2(length(World[0].xyz), length(World[2].xyz)) / length(World[2].xyz);
    at = position.xz / 4.0 * scale;
    halfSize = scale;
}
#else
float outside(vec2 p)
{
    vec2 q = abs(p) - halfSize + 0.36;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - 0.36;
}

void main()
{
    float edge = outside(at);
    float card = clamp(0.5 - edge / length(dFdx(at)), 0.0, 1.0);
    // A dark card may lie on a dark sheet, where no shadow shows it.
    vec3 face = mix(_Color.rgb, vec3(1.0), 0.12 * smoothstep(-0.016, -0.004, edge));
    float shade = 0.2 * (1.0 - smoothstep(-0.1, 0.17, outside(at + vec2(-0.01, 0.06))));
    float alpha = card + shade * (1.0 - card);
    paint(vec4(mix(vec3(0.13, 0.05, 0.04), face, card / max(alpha, 0.001)), alpha));
}
#endif
