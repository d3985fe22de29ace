#pragma blend alpha
#pragma depth off
#pragma backs shown
// What most interface elements are drawn with: a sprite or text in one colour, cut by masks.
uniform sampler2D _MainTex;
uniform vec4 _ClipBox;
uniform vec4 _ClipRound;
uniform vec4 _ClipAcross;
uniform vec4 _ClipUp;
between vec4 color;
between vec2 uv;
between vec2 place;

#ifdef VERTEX
void main()
{
    gl_Position = ViewProjection * vec4(position, 1.0);
    color = vertexColor;
    uv = uv0;
    place = position.xy;
}
#else
float clipped()
{
    vec2 inside = step(_ClipBox.xy, place) * step(place, _ClipBox.zw);
    float share = inside.x * inside.y;
    if (_ClipRound.w > 0.0)
    {
        vec2 at = abs(vec2(dot(_ClipAcross.xyz, vec3(place, 1.0)), dot(_ClipUp.xyz, vec3(place, 1.0)))) - _ClipRound.xy + _ClipRound.z;
        float away = length(max(at, 0.0)) + min(max(at.x, at.y), 0.0) - _ClipRound.z;
        share *= clamp(0.5 - away * _ClipRound.w, 0.0, 1.0);
    }
    return share;
}

void main()
{
    vec4 shown = texture(_MainTex, uv) * vec4(color.rgb * color.a, color.a) * clipped();
    result = IsLinearTarget > 0.5 ? vec4(toLight(straight(shown).rgb) * shown.a, shown.a) : shown;
}
#endif
