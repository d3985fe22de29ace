#pragma part light
#pragma include Grid/grain Grid/facets Grid/levels
#pragma blend alpha
// One gem on each instance of a flat square of 1 x 1 whose uv runs from 0 to 1. The colour comes as light.
// The mesh of the diagonal cut has uv1.x = 1. instanceValues tell of neighbours to the north, south, west and east.
#pragma keywords _BAKED _CLOSE
uniform sampler2D _AO_4dir; // black
between vec3 place;
between vec2 uv;
flat between vec4 color;
flat between vec4 own;
flat between vec4 neighbours;

#ifdef VERTEX
void main()
{
    vec4 at = World * vec4(instancePosition(position), 1.0);
    gl_Position = instanceColor.a > 0.0 && isOwnLevel(1.0) ? ViewProjection * at : vec4(2.0, 2.0, 2.0, 1.0);
    place = at.xyz;
    uv = uv0;
    color = instanceColor;
    neighbours = instanceValues;
    // Rounded with a bias, because the middles of cells lie on whole or on half units.
    own = vec4(turned(vec3(0.0, 1.0, 0.0), instanceTurn).xz, chance(floor(instancePlace.xz + 0.25)), uv1.x);
}
#else
void main()
{
    vec2 p = uv - 0.5;
    float px = pixelSize(uv);
    vec3 look = normalize(Eye - place).xzy;
    vec2 aim = gemAim(own.xy, look, LightDirections[0].xzy);
    vec4 seen = gem(p, px, color.rgb, own.w > 0.5, aim, own.z, look, vec4(0.0));
    seen.rgb *= 1.0 - 0.22 * dot(neighbours, textureLod(_AO_4dir, uv, 0.0));
    float flash = sparkle(p - vec2(-0.11, 0.13), 0.56 * gemFlash(own.z, aim), px);
    shine(seen.rgb + flash * 1.7, seen.a * color.a);
}
#endif
