#pragma part light
#pragma include Grid/grain Grid/facets Grid/print Grid/plane
// The printed canvas with the shadows of the gems. uv runs from 0 to 1 over the picture; beyond that lies the bare margin.
uniform sampler2D _Offset_Map; // black
uniform sampler2D _Color_Map_Separate;
uniform sampler2D _Symbol_Map_Separate; // black
uniform sampler2D _AO_Map;
uniform float _Active_X_position = -1.0;
uniform float _Active_Y_position = -1.0;
uniform float _is_Active = 0.0;
uniform float _Dark_Mode = 0.0;
uniform vec4 _PictureSize = vec4(1.0);

#ifndef VERTEX
float laid(vec2 cell) { return 1.0 - texelFetch(_AO_Map, ivec2(clamp(cell + 1.0, vec2(0.0), _PictureSize.xy + 1.0)), 0).r; }
vec3 colorAt(vec2 cell) { return textureLod(_Color_Map_Separate, textureLod(_Offset_Map, (cell + 0.5) / _PictureSize.xy, 0.0).rg, 0.0).rgb; }

void main()
{
    vec2 at = uv * _PictureSize.xy, cell = floor(at), p = at - cell - 0.5;
    float px = pixelSize(at);
    vec3 light = LightDirections[0].xzy, look = normalize(Eye - place).xzy;
    vec3 paper = mix(Canvas, DarkCanvas, _Dark_Mode), sum = toLight(paper), color = vec3(0.3);

    // Between gems the canvas takes their deep colours, blended so that no square shows.
    float among = ease(0.52, 0.88, 1.0 - textureLod(_AO_Map, (at + 1.0) / (_PictureSize.xy + 2.0), 0.0).r);
    vec3 bed = vec3(0.0);
    if (among > 0.0)
    {
        vec2 next = sign(p), share = abs(p);
        bed = gemBed(toLight(mix(mix(colorAt(cell), colorAt(cell + vec2(next.x, 0.0)), share.x), mix(colorAt(cell + vec2(0.0, next.y)), colorAt(cell + next), share.x), share.y)), px);
    }
    vec2 tile = textureLod(_Offset_Map, uv, 0.0).rg;
    if (among < 1.0 && uv == clamp(uv, 0.0, 1.0) && tile.x > 0.0)
    {
        vec2 point = vec2(_Active_X_position, _Active_Y_position);
        bool isChosen = _is_Active > 0.5 && point.x >= 0.0 && tile == textureLod(_Offset_Map, point, 0.0).rg && laid(cell) < 0.5;
        color = textureLod(_Color_Map_Separate, tile, 0.0).rgb;
        sum = toLight(printed(paper, color, _Symbol_Map_Separate, tile, p, px, isChosen, _Dark_Mode));
        color = toLight(color);

        // Lines between the cells, which become one soft wave before they can flicker.
        vec2 side = 0.5 - abs(p), wave = cos(at * 2.0 * PI);
        float line = mix(0.06 + 0.05 * (wave.x + wave.y) * resolved(1.0, px), max(stroke(side.x, 0.035, px), stroke(side.y, 0.035, px)), ease(8.0, 16.0, 1.0 / px));
        sum *= 1.0 - line * mix(0.2, 0.5, _Dark_Mode);
        // The glue shines in a broad band that follows the light.
        vec2 aim = gemAim(vec2(0.0), look, light);
        float band = aim.x - aim.y + 0.5 + 0.07 * grain(at * 0.35);
        sum += mix(0.05, 0.008, _Dark_Mode) * exp(-band * band * 90.0) * (1.0 + 1.5 * grain(at * 11.0) * resolved(0.15, px));
    }
    sum *= linen(at, px);

    // Round shadows of the four nearest gems, with some of the colour that shines through.
    vec2 from = at + light.xy * 0.24, first = floor(from - 0.5);
    float open = 1.0;
    for (int i = 0; i < 4; i++)
    {
        vec2 other = first + vec2(i & 1, i >> 1);
        open *= 1.0 - laid(other) * ease(0.68 + px, 0.34 - px, length(from - other - 0.5));
    }
    sum *= mix(0.16 + 0.30 * sqrt(color), vec3(1.0), open);
    shine(mix(sum, bed * (0.7 + 0.8 * open), among), 1.0);
}
#endif
