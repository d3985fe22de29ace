#pragma part interface
#pragma include Grid/grain Grid/facets Grid/print Grid/floss Grid/tile
#pragma depth off
// A stitched cover. Of a small picture each pixel is a stitch. A large one shows its own; where a mask tells how high the threads lie,
// the light brings them out.
uniform sampler2D _Picture;
uniform vec4 _Picture_Pixels;
uniform sampler2D _Cover_Mask;
uniform vec4 _Cover_Mask_Pixels;
uniform vec4 _Light_Position = vec4(-0.75, -0.17, 0.63, 0.0);
#ifdef FRAGMENT
float heightAt(vec2 offset) { return texture(_Cover_Mask, uv + offset * _Cover_Mask_Pixels.zw).r; }

vec4 look()
{
    if (_Picture_Pixels.x <= 128.0)
    {
        vec2 at = uv * _Picture_Pixels.xy;
        vec4 thread = texelFetch(_Picture, ivec2(min(at, _Picture_Pixels.xy - 1.0)), 0);
        return vec4(stitchTile(at, pixelSize(at), thread, true, normalize(vec3(-0.2, 0.8, 0.35) + 0.3 * _Light_Position.xyz)), 1.0) * color;
    }
    vec4 seen = straight(texture(_Picture, uv));
    vec2 rise = vec2(heightAt(vec2(1.0, 0.0)) - heightAt(vec2(-1.0, 0.0)), heightAt(vec2(0.0, 1.0)) - heightAt(vec2(0.0, -1.0)));
    vec3 facing = normalize(vec3(-rise * 1.6, 1.0));
    vec3 light = normalize(_Light_Position.xyz);
    float lit = 1.0 + 0.8 * (dot(facing, light) - light.z);
    return vec4(seen.rgb * lit, seen.a) * color;
}
#endif
