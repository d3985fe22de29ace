#pragma part light
#pragma include Grid/grain Grid/plane
#pragma blend alpha
// A soft bar of light or shade; uv runs from -1 to 1. Light is dimmed by _Strength_Factor, shade by _Strength.
uniform vec4 _Color = vec4(1.0);
uniform float _Strength = 1.0;
uniform float _Strength_Factor = 1.0;

#ifndef VERTEX
void main()
{
    shine(toLight(_Color.rgb), _Color.a * _Strength * _Strength_Factor * ease(1.0, 0.55, abs(uv.x)) * ease(1.0, 0.0, abs(uv.y)));
}
#endif
