#pragma part light
#pragma include Grid/grain Grid/floss
#pragma blend alpha
// One cross on each instance of a flat square of 1 x 1 whose uv runs from 0 to 1.
// Its colour comes as light; so does its shade in instanceValues, whose w is the stitch's own number from 0 to 1, negative
// where "/" lies on top.
between vec3 place;
between vec2 uv;
flat between vec3 color;
flat between vec4 own;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(instancePosition(position), 1.0);
    gl_Position = ViewProjection * at;
    place = at.xyz;
    uv = uv0;
    color = instanceColor.rgb;
    own = instanceValues;
}
#else
void main()
{
    vec3 look = normalize(Eye - place).xzy;
    vec4 seen = crossStitch(uv - 0.5, pixelSize(uv), color, own.rgb, abs(own.w), own.w < 0.0 ? 1.0 : -1.0, look, LightDirections[0].xzy);
    shine(seen.rgb, seen.a);
}
#endif
