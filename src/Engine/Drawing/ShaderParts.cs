namespace Orvane.Engine.Drawing;

/// <summary>
/// Text that every shader begins with. Materials and textures hold painted colours; a flat picture works with them as they
/// are, a lit one turns them into light with toLight. Both end with paint or shine: targets hold painted colours, too.
/// </summary>
internal static class ShaderParts
{
    public const string Common = """
        #ifdef VERTEX
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 vertexColor;
        layout(location = 2) in vec3 normal;
        layout(location = 3) in vec4 tangent;
        layout(location = 4) in vec2 uv0;
        layout(location = 5) in vec2 uv1;
        layout(location = 6) in vec2 uv2;
        layout(location = 7) in vec2 uv3;
        layout(location = 8) in vec4 instancePlace;
        layout(location = 9) in vec4 instanceTurn;
        layout(location = 10) in vec4 instanceColor;
        layout(location = 11) in vec4 instanceValues;
        #define between out

        // Turns a direction by a quaternion.
        vec3 turned(vec3 way, vec4 q) { return way + 2.0 * cross(q.xyz, cross(q.xyz, way) + q.w * way); }
        vec3 instancePosition(vec3 point) { return turned(point * instancePlace.w, instanceTurn) + instancePlace.xyz; }
        #else
        #define between in
        out vec4 result;
        #endif

        uniform mat4 ViewProjection;
        uniform mat4 World;
        uniform vec3 Eye;

        vec3 toLight(vec3 c) { return mix(c / 12.92, pow((max(c, 0.0) + 0.055) / 1.055, vec3(2.4)), step(0.04045, c)); }
        vec3 toPaint(vec3 c) { return mix(c * 12.92, 1.055 * pow(max(c, 0.0), vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c)); }

        // Textures come with their alpha multiplied in.
        vec4 straight(vec4 c) { return c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : vec4(0.0); }

        #ifdef FRAGMENT
        // A flat picture ends with a painted colour, a lit one with light.
        void paint(vec4 c) { result = vec4(c.rgb * c.a, c.a); }
        void shine(vec3 light, float alpha) { result = vec4(toPaint(light) * alpha, alpha); }
        #endif

        // Hue in degrees, saturation, brightness and contrast: neutral at 0, 1, 0, 1.
        vec3 adjusted(vec3 c, float hue, float saturation, float brightness, float contrast)
        {
            float angle = radians(hue);
            vec3 axis = vec3(0.57735);
            c = c * cos(angle) + cross(axis, c) * sin(angle) + axis * dot(axis, c) * (1.0 - cos(angle));
            c = (c - 0.5) * contrast + 0.5 + brightness;
            return clamp(mix(vec3(dot(c, vec3(0.299, 0.587, 0.114))), c, saturation), 0.0, 1.0);
        }

        """;

    /// <summary>Light and shadow, for shaders that say "#pragma part light".</summary>
    public const string Light = """
        uniform vec4 LightDirections[3];
        uniform vec4 LightColors[3];
        uniform vec4 SpotPlace;
        uniform vec4 AmbientLight;
        uniform mat4 ShadowProjection;
        uniform float HasShadows;
        #ifdef FRAGMENT
        uniform sampler2DShadow ShadowMap;

        float shadowAt(vec3 place, vec3 facing)
        {
            if (HasShadows < 0.5) return 1.0;
            vec3 at = (ShadowProjection * vec4(place, 1.0)).xyz * 0.5 + 0.5;
            if (any(lessThan(at, vec3(0.0))) || any(greaterThan(at, vec3(1.0)))) return 1.0;
            // Steep surfaces need more distance from their own shadow.
            at.z -= 0.0008 + 0.003 * (1.0 - clamp(dot(facing, LightDirections[0].xyz), 0.0, 1.0));
            float sum = 0.0;
            for (int x = -1; x <= 1; x++)
                for (int y = -1; y <= 1; y++) sum += texture(ShadowMap, at + vec3(x, y, 0.0) * vec3(1.2 / 2048.0));
            return sum / 9.0;
        }

        // The light of a surface of that painted colour; gloss from 0 to 1.
        vec3 lit(vec3 painted, vec3 place, vec3 facing, float gloss)
        {
            vec3 color = toLight(painted);
            vec3 look = normalize(Eye - place);
            // Light from above is a little stronger than light from below.
            vec3 sum = color * AmbientLight.rgb * (0.85 + 0.15 * facing.y);
            for (int i = 0; i < 2; i++)
            {
                float shade = i == 0 ? shadowAt(place, facing) : 1.0;
                vec3 way = LightDirections[i].xyz;
                vec3 middle = normalize(way + look);
                float shine = pow(max(dot(facing, middle), 0.0), 8.0 + gloss * 120.0) * gloss;
                sum += (color * max(dot(facing, way), 0.0) + shine) * LightColors[i].rgb * shade;
            }
            vec3 toSpot = SpotPlace.xyz - place;
            float far = length(toSpot);
            vec3 spotWay = toSpot / max(far, 1e-4);
            float cone = smoothstep(LightDirections[2].w, mix(LightDirections[2].w, 1.0, 0.3), dot(spotWay, LightDirections[2].xyz));
            float fade = clamp(1.0 - far / max(SpotPlace.w, 1e-4), 0.0, 1.0);
            return sum + color * LightColors[2].rgb * max(dot(facing, spotWay), 0.0) * cone * fade * fade;
        }
        #endif

        """;

    /// <summary>
    /// For shaders of interface elements, which say "#pragma part interface" and only write vec4 look(): the colour at "uv"
    /// of the sprite and at "share" of the rectangle, with "color" as the element's own. They serve meshes as well.
    /// </summary>
    public const string Interface = """
        uniform sampler2D _MainTex;
        uniform vec4 _MainTex_ST;
        uniform vec4 _ClipBox = vec4(-1000000.0, -1000000.0, 1000000.0, 1000000.0);
        uniform vec4 _ClipRound;
        uniform vec4 _ClipAcross;
        uniform vec4 _ClipUp;
        between vec4 color;
        between vec2 uv;
        between vec2 share;
        between vec2 place;

        #ifdef VERTEX
        void main()
        {
            vec4 at = World * vec4(position, 1.0);
            gl_Position = ViewProjection * at;
            color = vertexColor;
            uv = uv0 * _MainTex_ST.xy + _MainTex_ST.zw;
            share = uv1;
            place = at.xy;
        }
        #else
        vec4 look();

        // The share of this pixel that all masks leave.
        float clipped()
        {
            vec2 inside = step(_ClipBox.xy, place) * step(place, _ClipBox.zw);
            float left = inside.x * inside.y;
        #ifdef ROUND_MASK
            vec2 at = abs(vec2(dot(_ClipAcross.xyz, vec3(place, 1.0)), dot(_ClipUp.xyz, vec3(place, 1.0)))) - _ClipRound.xy + _ClipRound.z;
            float away = length(max(at, 0.0)) + min(max(at.x, at.y), 0.0) - _ClipRound.z;
            left *= clamp(0.5 - away * _ClipRound.w, 0.0, 1.0);
        #endif
            return left;
        }

        void main()
        {
            vec4 shown = look();
            paint(vec4(shown.rgb, shown.a * clipped()));
        }
        #endif

        """;

    /// <summary>
    /// For shaders of flat pictures, which say "#pragma part picture" and write vec4 look(): the rim of a shape moves out
    /// along its normals and fades there, so that edges are soft at every size.
    /// </summary>
    public const string Picture = """
        uniform float _ExtendVerticesValue = 0.0;
        between vec4 color;
        between vec2 uv;
        between vec2 place;

        #ifdef VERTEX
        void main()
        {
            // Only rims have a length in the plane; the usual normal of a flat mesh looks at the viewer.
            vec4 at = World * vec4(position + vec3(normal.xy, 0.0) * _ExtendVerticesValue, 1.0);
            gl_Position = ViewProjection * at;
            color = vertexColor;
            uv = uv0;
            place = at.xy;
        }
        #else
        vec4 look();
        void main() { paint(look()); }

        // Paint with its grain, and the veil of a dark theme. Seen from afar the colour is just that of the palette: the
        // smallest picture of the grain holds its mean.
        vec3 painted(vec3 c, sampler2D grain, float veil)
        {
            vec3 strength = texture(grain, place / 32.0).rgb / max(textureLod(grain, vec2(0.5), 16.0).rgb, 0.01);
            return c * strength * (1.0 - veil);
        }
        #endif

        """;

    /// <summary>What a shader asks for by "#pragma part".</summary>
    public static string Find(string? part, string shader) => part switch
    {
        null => "",
        "interface" => Interface,
        "picture" => Picture,
        "light" => Light,
        _ => throw new FormatException($"Shader '{shader}': there is no part '{part}'; use interface, picture or light."),
    };
}
