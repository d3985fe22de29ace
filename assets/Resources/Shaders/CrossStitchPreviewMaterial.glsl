#pragma part interface
#pragma include Grid/grain Grid/facets Grid/print Grid/floss Grid/tile
#pragma depth off
// A picture of which each pixel is a stitch, or cloth dyed where one will be. Pixels in the colour of the cloth stay bare.
uniform sampler2D _AO_Mask; // black
uniform sampler2D _Picture_Mid; // black
uniform sampler2D _Picture_Dark; // black
uniform sampler2D _Picture_Light; // black
uniform vec4 _MainTex_Pixels;
uniform float _Roundness = 0.015;
uniform float _Progress_Mode = 2.0;
uniform vec4 _Light_Position = vec4(0.0, 0.0, 1.0, 0.0);
#ifdef FRAGMENT
vec4 look()
{
    vec2 at = uv * _MainTex_Pixels.xy, middle = (floor(at) + 0.5) * _MainTex_Pixels.zw;
    float px = pixelSize(at);
    vec4 seen = straight(textureLod(_MainTex, middle, 0.0));
    bool isSewn = _Progress_Mode > 1.5 || _Progress_Mode > 0.5 && textureLod(_AO_Mask, middle, 0.0).r < 0.5;
    vec3 light = normalize(vec3(-0.42, 0.75, 0.24) + 0.3 * _Light_Position.xyz);
    vec4 mid = textureLod(_Picture_Mid, middle, 0.0);
    vec3 thread = toLight(mid.a > 0.0 ? mix(mid.rgb, textureLod(_Picture_Light, middle, 0.0).rgb, 0.2) : seen.rgb);
    vec3 shade = mid.a > 0.0 ? toLight(mix(mid.rgb, textureLod(_Picture_Dark, middle, 0.0).rgb, 0.7)) : thread * 0.7;
    vec3 sum = stitchTile(at, px, vec4(seen.rgb, step(0.012, distance(seen.rgb, Cloth))), thread, shade, isSewn, light);
    return vec4(min(sum, 1.0), seen.a * rounded(at, _MainTex_Pixels.xy, px, _Roundness)) * color;
}
#endif
