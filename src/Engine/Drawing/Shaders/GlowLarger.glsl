#pragma backs shown
#pragma depth off
#pragma blend alpha
// Adds a smaller picture to the next larger one.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Pixels;
uniform float _Share = 0.7;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0; }
#else
void main()
{
    vec3 sum = texture(_MainTex, uv).rgb * 4.0;
    for (int i = 0; i < 4; i++)
    {
        vec2 way = vec2(i & 1, i >> 1) * 2.0 - 1.0;
        sum += texture(_MainTex, uv + way * _MainTex_Pixels.zw * 0.5).rgb * 2.0 + texture(_MainTex, uv + vec2(way.x + way.y, way.y - way.x) * 0.5 * _MainTex_Pixels.zw).rgb;
    }
    result = vec4(sum / 16.0 * _Share, 0.0);
}
#endif
