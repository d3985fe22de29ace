#pragma part light
#pragma include Grid/grain Grid/room
#pragma blend alpha
#pragma keywords _SHADOW
// A frame, or its shadows, on one flat square that reaches 12 units of the room beyond it; one of those is _Unit cells.
// _Opening: half the width and height of what it shows, width of the moulding. _Fall darkens it away from a lamp.
uniform vec4 _Opening = vec4(40.0, 50.0, 5.0, 0.0);
uniform vec4 _Color = vec4(0.45, 0.30, 0.21, 1.0);
uniform float _Strength = 1.0;
uniform float _Fall = 0.0;
uniform float _Unit = 1.0;
between vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = ViewProjection * World * vec4(position, 1.0);
    uv = position.xz / _Unit;
}
#else
void main()
{
    vec3 light = LightDirections[0].xzy;
    float px = pixelSize(uv), fall = _Fall * ease(0.2, 2.4, length(uv / _Opening.xy * vec2(0.7, 1.0) - vec2(0.0, 1.0)));
#ifdef _SHADOW
    float shadow = mix(mouldingShadow(uv, _Opening.xy, _Opening.z, light), 1.0, fall * step(boxDistance(uv, _Opening.xy), 1.0));
    // It takes light away, but is blended with painted colours.
    shine(vec3(0.0), 1.0 - toPaint(vec3(1.0 - shadow * _Strength)).r);
#else
    vec4 frame = vec4(0.0);
    if (abs(boxDistance(uv, _Opening.xy) - _Opening.z) < _Opening.z + 1.0) frame = moulding(uv, px, _Opening.xy, _Opening.z, toLight(_Color.rgb), light);
    shine(frame.rgb * (1.0 + _Fall - 1.8 * fall), frame.a);
#endif
}
#endif
