#pragma part light
#pragma include Grid/grain Grid/room Grid/plane
#pragma blend alpha
// The wall of the finish, which closes in from the edges, so that the picture is the last to go. The spot light is a tube of twice _Half_Tube. _Unit: cells for one
// length of the room, which is as much smaller as its picture.
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Stains_Color = vec4(1.0);
uniform float _Half_Tube = 20.0;
uniform float _Reveal = 1.0;
uniform float _Unit = 1.0;

#ifndef VERTEX
void main()
{
    vec2 at = place.xz / _Unit;
    vec3 wall = plaster(at, pixelSize(at), toLight(_Color.rgb), toLight(_Stains_Color.rgb));
    vec3 light = mix(vec3(1.0), vec3(0.42, 0.45, 0.52) + lampLight(at - SpotPlace.xz / _Unit, _Half_Tube), min(LightColors[2].r, 1.0));
    shine(wall * light, ease(0.2, 0.6, _Reveal - 0.4 * ease(130.0, 30.0, length(at))));
}
#endif
