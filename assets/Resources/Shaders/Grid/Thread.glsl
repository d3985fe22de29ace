#pragma part light
#pragma include Grid/grain Grid/floss Grid/plane
#pragma blend alpha
#pragma backs shown
#pragma keywords _HAIR_ON _NORMAL_ON
// A thread while it is sewn, on a ribbon 0.7 wide in any pose. uv.x runs from -0.707 to 0.707 along it, uv.y from -0.35 on
// its right to 0.35 on its left. Lying flat it is a leg of the finished cross.
uniform vec4 _ThreadColor = vec4(1.0);
uniform vec4 _ThreadShadowColor = vec4(1.0);
uniform float _VOffset = 0.0;
uniform float _DispAnimProgress = 1.0;
uniform float _Seed = 0.0;

#ifndef VERTEX
void main()
{
    float px = pixelSize(place.xz), width = legWidth(uv.x) * mix(0.72, 1.0, _DispAnimProgress), away = max(abs(uv.y) - width, abs(uv.x) - 0.69);
    vec2 left = normalize(dFdx(place.xz) * dFdx(uv.y) + dFdy(place.xz) * dFdy(uv.y));
    vec3 shade = toLight(_ThreadShadowColor.rgb), look = normalize(Eye - place).xzy;
    vec2 way = vec2(left.y, -left.x);
    float across = clamp(uv.y / max(width, 0.01), -1.0, 1.0), rise = -uv.x * (0.45 + 1.9 * uv.x * uv.x);
    pulled = _VOffset;
#ifndef _HAIR_ON
    finest = 0.025;
#endif
#ifdef _NORMAL_ON
    vec3 sum = floss(uv.x, across, rise, way, px, toLight(_ThreadColor.rgb), shade, _Seed, look, LightDirections[0].xzy);
#else
    vec3 sum = toLight(_ThreadColor.rgb);
#endif
    sum = mix(sum, shade * 0.30, ease(0.48, 0.72, abs(uv.x)));
    float cover = inside(-away, px), shadow = 0.7 * ease(0.15, -0.05, away) * ease(0.7, 0.5, abs(uv.x));
    float alpha = mix(shadow, 1.0, cover);
    shine(mix(shade * 0.16 * shadow, sum, cover) / max(alpha, 1e-4), alpha);
}
#endif
