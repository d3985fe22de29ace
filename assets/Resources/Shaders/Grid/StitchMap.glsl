#pragma part light
#pragma include Grid/grain Grid/floss Grid/plane
#pragma blend alpha
// All stitches on one plane whose uv covers the picture.
uniform sampler2D _Picture_Base; // black
uniform sampler2D _Picture_Shadow; // black
uniform sampler2D _Variation_Map; // black
uniform sampler2D _Order_Map; // black
uniform float _Timelapse_Reveal = 255.0;
uniform float _normalmix = 1.0;
uniform float _normal_far_mult = 1.0;
uniform float _X_tiles = 1.0;
uniform float _Y_tiles = 1.0;

#ifndef VERTEX
void main()
{
    vec2 size = vec2(_X_tiles, _Y_tiles), at = uv * size, middle = (floor(at) + 0.5) / size;
    float px = pixelSize(at);
    vec4 base = textureLod(_Picture_Base, middle, 0.0);
    if (base.a < 0.5 || textureLod(_Order_Map, middle, 0.0).a * 255.0 > _Timelapse_Reveal + 0.5 && _Timelapse_Reveal < 255.0) discard;

    vec3 shade = toLight(textureLod(_Picture_Shadow, middle, 0.0).rgb), look = normalize(Eye - place).xzy;
    vec2 own = textureLod(_Variation_Map, middle, 0.0).rg;
    calmFarCells(_normalmix, _normal_far_mult);
    vec4 seen = crossStitch(fract(at) - 0.5, px, toLight(base.rgb), shade, own.x, -1.0, look, LightDirections[0].xzy);
    shine(seen.rgb * (0.98 + 0.04 * own.y), seen.a);
}
#endif
