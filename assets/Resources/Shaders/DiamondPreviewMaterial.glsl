#pragma part interface
#pragma depth off
// A picture of which each pixel is a cut diamond. Light moves over the facets; from afar only the picture is left.
uniform sampler2D _AO_Mask; // black
uniform sampler2D _Flat_Map_Mask;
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
    vec2 at = uv * _MainTex_Pixels.xy;
    vec2 middle = (floor(at) + 0.5) * _MainTex_Pixels.zw;
    vec4 seen = straight(texture(_MainTex, middle));
    float laid = _Progress_Mode > 1.5 ? 1.0 : _Progress_Mode < 0.5 ? 0.0 : 1.0 - texture(_AO_Mask, middle).r;
    vec4 tilt = texture(_Flat_Map_Mask, middle);

    vec2 inside = fract(at) - 0.5;
    vec2 cut = tilt.a > 0.75 ? vec2(inside.x + inside.y, inside.x - inside.y) * 0.85 : inside;
    vec2 away = abs(cut);
    // Four facets run down from the flat top.
    vec2 slope = max(away.x, away.y) < 0.24 ? vec2(0.0) : away.x > away.y ? vec2(sign(cut.x), 0.0) : vec2(0.0, sign(cut.y));
    vec3 facing = normalize(vec3(slope * 0.55 + (pow(tilt.rg, vec2(2.2)) - 0.5) * 0.8, 1.0));
    vec3 light = normalize(_Light_Position.xyz - vec3(uv.x, mix(uv.y, _Screen_Position.y, 0.5), 0.0));
    float lit = 0.62 + 0.42 * dot(facing, light) + 0.5 * pow(max(dot(facing, normalize(light + vec3(0.0, 0.0, 1.0))), 0.0), 60.0);

    vec2 corner = max(abs(inside) - 0.46 + _Roundness * 4.0, 0.0);
    float gem = 1.0 - smoothstep(_Roundness * 4.0 - 0.02, _Roundness * 4.0 + 0.04, length(corner));
    // A facet needs a few pixels of the screen to be seen as one.
    float near = clamp(0.22 / max(fwidth(at.x), 1e-4) - 0.5, 0.0, 1.0) * _Finished_Blend_Factor * laid;
    vec3 diamond = seen.rgb * lit * mix(0.72, 1.0, gem);
    vec3 paper = mix(vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), vec3(1.0), 0.6);
    return vec4(mix(mix(paper, seen.rgb, laid), diamond, near), seen.a) * color;
}
#endif
