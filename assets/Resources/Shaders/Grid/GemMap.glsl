#pragma part light
#pragma include Grid/grain Grid/facets Grid/plane
#pragma blend alpha
#pragma keywords _BAKED _CLOSE
// All gems on one plane whose uv covers the picture.
uniform sampler2D _Picture;
uniform sampler2D _Mask; // black
uniform float _X_tiles = 1.0;
uniform float _Y_tiles = 1.0;
uniform float _Alpha = 1.0;
uniform float _AnimStep = 1.0;
uniform float _normalmix = 1.0;
uniform float _normal_far_multiplier = 1.0;
uniform float _DarkeningStep = 0.0;
uniform vec4 _DarkeningColor = vec4(0.0, 0.0, 0.0, 1.0);

#ifndef VERTEX
vec4 maskAt(vec2 cell) { return texelFetch(_Mask, ivec2(clamp(cell, vec2(0.0), vec2(_X_tiles, _Y_tiles) - 1.0)), 0); }
float laid(vec2 cell) { return step(0.25, maskAt(cell).a); }
vec3 colorAt(vec2 cell) { return textureLod(_Picture, (cell + 0.5) / vec2(_X_tiles, _Y_tiles), 0.0).rgb; }

void main()
{
    vec2 size = vec2(_X_tiles, _Y_tiles), at = uv * size, cell = floor(at), p = at - cell - 0.5;
    float px = pixelSize(at);
    vec3 look = normalize(Eye - place).xzy, light = LightDirections[0].xzy;
    vec4 mask = maskAt(cell), seen = vec4(0.0);
    calmFarCells(_normalmix, _normal_far_multiplier);
    if (mask.a > 0.25 && chance(cell + 5.0) <= _AnimStep)
    {
        vec3 color = colorAt(cell);
        vec4 bed = vec4(0.0);
        if (px < 1.0 / 7.0)
        {
            vec2 across = cell + vec2(sign(p.x), 0.0), up = cell + vec2(0.0, sign(p.y)), corner = cell + sign(p);
            vec3 blend = mix(mix(color, colorAt(across), abs(p.x)), mix(colorAt(up), colorAt(corner), abs(p.x)), abs(p.y));
            bed = vec4(gemBed(toLight(blend), px), laid(across) * laid(up) * laid(corner));
        }
        seen = gem(p, px, toLight(color), mask.a > 0.75, gemAim(tiltOf(mask), look, light), chance(cell), look, bed);
    }

    seen.rgb = mix(seen.rgb, toLight(_DarkeningColor.rgb), _DarkeningStep);
    float flash = laid(flashCell(at)) * farFlash(at, px, gemAim(vec2(0.0), look, light));
    float alpha = max(seen.a, min(flash, 1.0));
    shine((seen.rgb * seen.a + flash * 1.3) / max(alpha, 1e-4), alpha * _Alpha);
}
#endif
