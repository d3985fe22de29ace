#pragma part light
#pragma include Grid/grain Grid/print Grid/floss Grid/room Grid/plane
#pragma blend alpha
#pragma queue 2600
#pragma keywords _CLOTH
// The bare canvas or cloth around a picture, and its shadow on the table. uv is in cells from the picture's lower left corner.
// _Sheet: its left, lower, right and upper edge. Cloth is cut with pinking shears, unless a frame hides its edge.
uniform vec4 _Sheet;
uniform float _Dark_Mode = 0.0;
uniform float _Frame_Trim_Margin = 0.0;

#ifndef VERTEX
void main()
{
    float px = pixelSize(uv);
    vec2 p = uv - (_Sheet.xy + _Sheet.zw) * 0.5, halfSize = (_Sheet.zw - _Sheet.xy) * 0.5;
#ifdef _CLOTH
    vec2 teeth = abs(fract(uv.yx * 0.5) - 0.5) * 1.6 * (1.0 - _Frame_Trim_Margin);
    float away = boxDistance(p, halfSize - teeth);
    vec3 paper = toLight(Cloth) * pow(vec3(aida(uv, px, LightDirections[0].xzy)), vec3(0.92, 1.02, 1.14));
#else
    float away = boxDistance(p, halfSize - 0.8) - 0.8;
    vec3 paper = toLight(mix(Canvas, DarkCanvas, _Dark_Mode)) * linen(uv, px);
#endif
    float cover = inside(-away, px), shadow = 0.5 * ease(1.6, -1.2, boxDistance(p + vec2(0.0, 0.5), halfSize - 0.3));
    float alpha = mix(shadow, 1.0, cover);
    shine(mix(toLight(Ink) * shadow, paper, cover) / max(alpha, 1e-4), alpha);
}
#endif
