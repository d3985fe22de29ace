#pragma part light
// Many solid things at once, each with its own colour, which comes as light. Those with alpha 0 are not there.
uniform vec4 _Color = vec4(1.0);
uniform float _Gloss = 0.4;
between vec4 color;
between vec3 place;
between vec3 facing;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(instancePosition(position), 1.0);
    gl_Position = instanceColor.a > 0.0 ? ViewProjection * at : vec4(2.0, 2.0, 2.0, 1.0);
    place = at.xyz;
    facing = mat3(World) * turned(normal, instanceTurn);
    color = instanceColor;
}
#else
void main() { shine(lit(toPaint(color.rgb) * _Color.rgb, place, normalize(facing), _Gloss), 1.0); }
#endif
