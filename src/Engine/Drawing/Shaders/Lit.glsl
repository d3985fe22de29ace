#pragma part light
// A solid thing in the light, in one colour or with a picture on it.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Emission = vec4(0.0);
uniform float _Gloss = 0.2;
between vec4 color;
between vec2 uv;
between vec3 place;
between vec3 facing;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(position, 1.0);
    gl_Position = ViewProjection * at;
    place = at.xyz;
    // A thing that is stretched has other normals than its points.
    facing = transpose(inverse(mat3(World))) * normal;
    color = vertexColor;
    uv = uv0 * _MainTex_ST.xy + _MainTex_ST.zw;
}
#else
void main()
{
    vec4 painted = straight(texture(_MainTex, uv)) * _Color * color;
    shine(lit(painted.rgb, place, normalize(facing), _Gloss) + toLight(_Emission.rgb) * _Emission.a, 1.0);
}
#endif
