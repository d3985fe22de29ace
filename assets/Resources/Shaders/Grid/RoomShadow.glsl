#pragma part light
#pragma include Grid/grain Grid/plane
#pragma blend alpha
// What the room throws on the wall; uv is in its units. By day the side away from the window is dimmer, under a lamp (_Blend) all corners.
// _Daylight: the strength at which the second light leaves no dusk, or 0 where there is no such light.
uniform float _Alpha = 0.0;
uniform float _Blend = 0.0;
uniform float _Daylight = 0.0;

#ifndef VERTEX
void main()
{
    float byDay = 0.10 * ease(10.0, 130.0, dot(uv, vec2(0.6, -0.8))), byLamp = 0.16 * ease(45.0, 130.0, length(uv * vec2(1.2, 0.8)));
    float dusk = _Daylight > 0.0 ? 0.42 * max(1.0 - LightColors[1].g / _Daylight, 0.0) : 0.0;
    shine(vec3(0.010, 0.008, 0.014), 1.0 - toPaint(vec3((1.0 - dusk) * (1.0 - _Alpha * mix(byDay, byLamp, _Blend)))).r);
}
#endif
