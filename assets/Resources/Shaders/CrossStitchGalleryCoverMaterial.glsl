#pragma part interface
#pragma depth off
// A stitched cover. Where a mask tells how high the threads lie, the light brings them out.
uniform sampler2D _Picture;
uniform sampler2D _Cover_Mask;
uniform vec4 _Cover_Mask_Pixels;
uniform vec4 _Light_Position = vec4(-0.75, -0.17, 0.63, 0.0);
#ifdef FRAGMENT
float heightAt(vec2 offset) { return texture(_Cover_Mask, uv + offset * _Cover_Mask_Pixels.zw).r; }

vec4 look()
{
    vec4 seen = straight(texture(_Picture, uv));
    vec2 rise = vec2(heightAt(vec2(1.0, 0.0)) - heightAt(vec2(-1.0, 0.0)), heightAt(vec2(0.0, 1.0)) - heightAt(vec2(0.0, -1.0)));
    vec3 facing = normalize(vec3(-rise * 1.6, 1.0));
    vec3 light = normalize(_Light_Position.xyz);
    float lit = 1.0 + 0.8 * (dot(facing, light) - light.z);
    return vec4(seen.rgb * lit, seen.a) * color;
}
#endif
