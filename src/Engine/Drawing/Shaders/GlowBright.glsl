#pragma backs shown
#pragma depth off
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Pixels;
uniform float _Threshold = 1.0;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec3 light = toLight(texture(_MainTex, uv + (vec2(i & 1, i >> 1) - 0.5) * _MainTex_Pixels.zw).rgb);
        float most = max(light.r, max(light.g, light.b));
        // A soft knee: what is just bright enough only begins to glow.
        float over = clamp(most - _Threshold * 0.8, 0.0, _Threshold * 0.4);
        over = max(over * over / (1.6 * _Threshold * 0.5), most - _Threshold);
        sum += min(light, 16.0) * max(over, 0.0) / max(most, 1e-4);
    }
    result = vec4(sum / 4.0, 1.0);
}
#endif
