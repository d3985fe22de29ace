#pragma part interface
#pragma include Grid/grain Grid/facets Grid/print Grid/floss Grid/tile
#pragma depth off
// A picture of which each pixel is a gem, or a dot printed where one will be. Light moves over the facets.
uniform sampler2D _AO_Mask; // black
uniform vec4 _AO_Mask_Pixels;
uniform sampler2D _Flat_Map_Mask; // black
uniform vec4 _MainTex_Pixels;
uniform float _Roundness = 0.015;
uniform float _Progress_Mode = 2.0;
uniform float _IsNormal = 1.0;
uniform float _Finished_Blend_Factor = 1.0;
uniform vec4 _Light_Position = vec4(0.5, 0.5, 3.5, 0.0);
uniform vec4 _Screen_Position = vec4(0.5, 0.5, 0.0, 0.0);
#ifdef FRAGMENT
vec4 look()
{
    vec2 at = uv * _MainTex_Pixels.xy, middle = (floor(at) + 0.5) * _MainTex_Pixels.zw;
    float px = pixelSize(at);
    vec4 seen = straight(textureLod(_MainTex, middle, 0.0));
    vec4 tilt = textureLod(_Flat_Map_Mask, middle, 0.0);
    // The mask may have a rim.
    vec2 framed = (middle - 0.5) * _MainTex_Pixels.xy * _AO_Mask_Pixels.zw + 0.5;
    float laid = _Progress_Mode > 1.5 ? _Finished_Blend_Factor : _Progress_Mode < 0.5 ? 0.0 : 1.0 - textureLod(_AO_Mask, framed, 0.0).r;
    vec3 light = normalize(vec3(vec2(-0.42, 0.74) + 0.3 * (_Light_Position.xy - _Screen_Position.xy), 0.52));
    vec3 sum = laid < 1.0 ? gemTile(at, px, seen.rgb, false, tilt, light) : vec3(0.0);
    if (laid > 0.0) sum = mix(sum, laid < 1.0 ? seen.rgb : gemTile(at, px, seen.rgb, true, tilt, light), laid);
    return vec4(min(sum, 1.0), seen.a * rounded(at, _MainTex_Pixels.xy, px, _Roundness)) * color;
}
#endif
