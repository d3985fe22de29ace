#pragma part light
#pragma include Grid/grain Grid/room
#pragma blend alpha
// A frame with its shadows on one flat square that reaches 12 cells beyond it; uv is in cells from the middle.
// _Opening: half the width and height of what it shows, width of the moulding. _Fall darkens it away from a lamp.
uniform vec4 _Opening = vec4(40.0, 50.0, 5.0, 0.0);
uniform vec4 _Color = vec4(0.45, 0.30, 0.21, 1.0);
uniform float _Strength = 1.0;
uniform float _Fall = 0.0;
between vec3 place;
between vec2 uv;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xyz;
    uv = uv0;
}
#else
void main()
{
    vec3 light = LightDirections[0].xzy;
    float px = pixelSize(uv), fall = _Fall * ease(0.2, 2.4, length(uv / _Opening.xy * vec2(0.7, 1.0) - vec2(0.0, 1.0)));
    vec4 frame = moulding(uv, px, _Opening.xy, _Opening.z, toLight(_Color.rgb), light);
    float shadow = mouldingShadow(uv, _Opening.xy, _Opening.z, light) * _Strength;
    shadow = mix(shadow, 1.0, fall * step(boxDistance(uv, _Opening.xy), 1.0));
    float alpha = mix(shadow, 1.0, frame.a);
    shine(frame.rgb * (1.0 + _Fall - 1.8 * fall) * frame.a / max(alpha, 1e-4), alpha);
}
#endif
