#pragma part light
#pragma include Grid/grain Grid/floss Grid/levels
#pragma blend alpha
#pragma keywords _PLAIN
// One cross on each instance of a flat square of 1 x 1; StitchEntityPool.ToInstance tells what an instance holds. Unturned, "\" lies
// on top. The mirrored cross (uv1.x = 1) was pulled the other way. Only level 0 has hairs; _PLAIN has no fibres, and level 3 no plies.
uniform vec4 _ThreadColor = vec4(1.0);
uniform vec4 _ThreadShadowColor = vec4(1.0);
between vec3 place;
between vec2 uv;
flat between vec4 color;
flat between vec3 shade;
flat between vec3 own;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(instancePosition(position), 1.0);
    gl_Position = isOwnLevel(instanceColor.a) ? ViewProjection * at : vec4(2.0, 2.0, 2.0, 1.0);
    place = at.xyz;
    // Quarter turns are taken out again, so that the light falls on all crosses from one side.
    vec2 right = round(turned(vec3(1.0, 0.0, 0.0), instanceTurn).xz);
    uv = position.x * right + position.z * vec2(-right.y, right.x);
    float seed = round(instanceValues.w / 16.0);
    own = vec3(seed / 255.0, abs(right.y) * 2.0 - 1.0, (instanceValues.w - seed * 16.0) * (1.0 - 2.0 * uv1.x));
    color = vec4(instanceColor.rgb, uv1.y);
    shade = instanceValues.rgb;
}
#else
void main()
{
    pulled = own.z;
    finest = color.w < 0.5 ? 0.0 : color.w < 2.5 ? 0.025 : 0.12;
    vec3 look = normalize(Eye - place).xzy, thread = color.rgb * toLight(_ThreadColor.rgb);
    vec4 seen = crossStitch(uv, pixelSize(uv), thread, shade * toLight(_ThreadShadowColor.rgb), own.x, own.y, look, LightDirections[0].xzy);
    shine(seen.rgb, seen.a);
}
#endif
