#pragma backs shown
#pragma depth off
// Softens a picture over a square of pixels; larger sizes reach farther.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Pixels;
uniform vec4 _MainTex_ST;
uniform float _BlurSize = 1.0;
between vec2 uv;

#ifdef VERTEX
void main() { gl_Position = vec4(position, 1.0); uv = uv0 * _MainTex_ST.xy + _MainTex_ST.zw; }
#else
void main()
{
    vec2 step1 = _MainTex_Pixels.zw * _BlurSize;
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int x = -2; x <= 2; x++)
        for (int y = -2; y <= 2; y++)
        {
            float weight = exp(-float(x * x + y * y) / 4.0);
            sum += texture(_MainTex, uv + vec2(x, y) * step1) * weight;
            weights += weight;
        }
    result = sum / weights;
}
#endif
