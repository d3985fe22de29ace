#pragma part light
#pragma include Grid/grain Grid/print Grid/floss Grid/plane
// The cloth with its chart and the shadow of the stitches. uv runs from 0 to 1 over the picture; beyond that it is bare.
uniform sampler2D _Offset_Map; // black
uniform sampler2D _Color_Map_Separate;
uniform sampler2D _Symbol_Map_Separate; // black
uniform sampler2D _BakedInactive;
uniform sampler2D _BakedActive;
uniform sampler2D _Order_Map; // black
uniform float _Timelapse_Reveal = 255.0;
uniform sampler2D _AO_Map;
uniform vec4 _Active_Tile_Range;
uniform float _is_Active = 0.0;
uniform vec4 _Picture_Size = vec4(1.0);
uniform float _Picture_Blend = 1.0;
uniform vec4 _Weave_Nudge;
// Not read here: CanvasTextureGenerator bakes the two atlases from these.
uniform sampler2D _Frame; // black
uniform float _Frame_Black_Alpha = 0.0;
uniform float _Frame_White_Alpha = 0.0;
uniform float _Inactive_Saturation = 0.0;
uniform float _Inactive_Brightness_Min = 0.0;
uniform float _Inactive_Brightness_Max = 0.0;
uniform float _Inactive_Vibrance = 0.0;
uniform float _Inactive_Black_Alpha = 0.0;
uniform float _Inactive_White_Alpha = 0.0;
uniform float _Active_Saturation = 0.0;
uniform float _Active_Brightness_Min = 0.0;
uniform float _Active_Brightness_Max = 0.0;
uniform float _Active_Light_Threshold = 0.0;
uniform float _Active_Light_Brightness_Max = 0.0;
uniform float _Active_Frame_Black_Alpha = 0.0;
uniform float _Active_Frame_White_Alpha = 0.0;
uniform float _Active_Black_Alpha = 0.0;
uniform float _Active_White_Alpha = 0.0;
uniform float _Active_Intensity = 0.0;

#ifndef VERTEX
float sewnAt(vec2 at)
{
    if (_Timelapse_Reveal < 255.0 && textureLod(_Order_Map, at / _Picture_Size.xy, 0.0).a * 255.0 > _Timelapse_Reveal + 0.5) return 0.0;
    return 1.0 - textureLod(_AO_Map, (at + 1.0) / (_Picture_Size.xy + 2.0), 0.0).r;
}

// A tile of 64 texels. From afar it is read so small that only its mean is left, which cannot beat against the pixels.
vec3 baked(sampler2D atlas, vec2 tile, vec2 p, float px)
{
    float level = mix(6.0, max(log2(px * 64.0) - 0.3, 0.0), ease(5.0, 11.0, 1.0 / px)), reach = max(0.5 - exp2(ceil(level)) / 128.0, 0.0);
    return textureLod(atlas, (floor(tile * 8.0) + 0.5 + clamp(p, -reach, reach)) / 8.0, level).rgb;
}

// White ink cannot be read on a pale wash, so dark threads get their symbol in a shade of it, like the light ones.
vec3 resting(vec2 tile, vec2 p, float px)
{
    vec2 symbol = baked(_Symbol_Map_Separate, tile, p / 0.74, px / 0.74).rg;
    float inked = ease(0.39, 0.36, max(abs(p.x), abs(p.y))), legible = ease(5.0, 11.0, 1.0 / px);
    vec3 wash = textureLod(_BakedInactive, (floor(tile * 8.0) + 0.02) / 8.0, 0.0).rgb;
    vec3 print = baked(_BakedInactive, tile, p / 0.74, px / 0.74) * (1.0 - 0.42 * symbol.r * symbol.g);
    vec3 color = mix(wash, print, mix(0.55, inked, legible));
    // A few dark greens are all colour, and would glow like neon where they are printed pale.
    float high = max(color.r, max(color.g, color.b)), low = min(color.r, min(color.g, color.b));
    return mix(vec3(high + low) * 0.5, color, min(0.25 / max(high - low, 0.01), 1.0)) * Cloth * 1.015;
}

// A rounded tile with a rim, so that white is found as fast as red.
vec3 chosen(vec3 color, vec2 tile, vec2 p, float px)
{
    float depth = 0.16 - length(max(abs(p) - 0.285, 0.0)), bright = brightness(color);
    vec3 rim = mix(color * color * 0.62, Ink, 0.22 + 0.2 * bright * bright);
    vec3 face = mix(rim, baked(_BakedActive, tile, p / 0.8, px / 0.8), inside(depth - 0.04, px));
    return mix(color, mix(Cloth, face, inside(depth, px)), ease(5.0, 11.0, 1.0 / px));
}

void main()
{
    vec2 at = uv * _Picture_Size.xy, p = fract(at) - 0.5;
    float px = pixelSize(at);
    vec3 light = LightDirections[0].xzy;
    vec3 cloth = Cloth, dyed = cloth, color = cloth * 0.8;
    vec2 tile = textureLod(_Offset_Map, uv, 0.0).rg;
    if (uv == clamp(uv, 0.0, 1.0) && tile.x > 0.0)
    {
        float sewn = sewnAt(floor(at) + 0.5);
        bool isChosen = _is_Active > 0.5 && tile == clamp(tile, _Active_Tile_Range.xy, _Active_Tile_Range.zw) && sewn < 0.01;
        color = textureLod(_Color_Map_Separate, tile, 0.0).rgb;
        vec3 chart = isChosen ? chosen(color, tile, p, px) : resting(tile, p, px);
        // The symbol fades while the stitch is sewn.
        dyed = mix(cloth, mix(chart, mix(cloth, color, 0.30), ease(0.0, 0.3, sewn)), _Picture_Blend);
    }
    // Shade in cotton is warm.
    float weave = aida(at + _Weave_Nudge.xy, px, light);
    vec3 sum = toLight(dyed) * pow(vec3(weave), vec3(0.92, 1.02, 1.14));
    sum *= mix(vec3(1.0), vec3(0.55, 0.50, 0.49), ease(0.15, 1.0, sewnAt(at + light.xy * 0.28)));

    // Between stitches the cloth takes their colours, blended across the gap.
    float among = ease(0.5, 1.0, sewnAt(at)) * step(0.99, sewnAt(floor(at) + 0.5));
    if (among > 0.0)
    {
        vec2 next = floor(at) + 0.5 + sign(p) * step(abs(p.yx), abs(p));
        vec3 other = textureLod(_Color_Map_Separate, textureLod(_Offset_Map, next / _Picture_Size.xy, 0.0).rg, 0.0).rgb;
        color = mix(color, other, ease(0.3, 0.7, max(abs(p.x), abs(p.y))) * step(0.99, sewnAt(next)));
        sum = mix(sum, stitchBed(toLight(color), px) * weave * weave * 1.2, among * 0.985);
    }
    shine(sum, 1.0);
}
#endif
