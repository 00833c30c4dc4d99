// Lighting for a vertex or a pixel: a warm sun that wraps around shapes, blue light from the sky, a fine bright rim, lamps and fog.
uniform vec3 eye;
uniform float time;
// Points towards the sun.
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform vec3 rimLight;
uniform vec3 fogColor;
uniform vec2 fog;
uniform vec4 mainColor;
// Damage flash, greyscale, gloss, emission.
uniform vec4 effects;
// Two for each lamp: position and range, then colour.
uniform vec4 lamps[12];
uniform int lampCount;

// Factor of the sun's highlight: leather and metal have more.
float polish = 1.0;

// Returns the surface's light in the shade, and what the sun adds. Both are linear: the square of the screen's colour.
void shine(vec3 surface, vec3 place, vec3 n, out vec3 shade, out vec3 sun)
{
    vec3 base = surface * surface;
    vec3 light = mix(groundLight, skyLight, n.y * 0.5 + 0.5);
#ifdef LAMPS
    // A surface reflects more than half of a lamp's light in the lamp's own colour: otherwise fire would look green on grass.
    vec3 tinted = mix(base, vec3(dot(base, vec3(0.3, 0.6, 0.1))), 0.6), glow = vec3(0.0);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 toLamp = lamps[i * 2].xyz - place;
        float away = length(toLamp);
        float share = max(1.0 - away / lamps[i * 2].w, 0.0);
        glow += lamps[i * 2 + 1].rgb * (share * share * (dot(n, toLamp) / max(away, 0.01) * 0.5 + 0.5));
    }
#endif
    shade = base * light;
#ifdef LAMPS
    shade += tinted * glow;
#endif
    sun = base;
#ifndef MATT
    vec3 e = normalize(eye - place);
    float rim = 1.0 - max(dot(n, e), 0.0);
#ifdef SKINNED
    // Figures stand out from the ground: a bright line runs along their outlines, warm and brightest where the sun is.
    float edge = smoothstep(0.55, 0.9, rim) * smoothstep(-0.6, 0.2, n.y), sunwards = smoothstep(-0.3, 0.7, dot(n, sunDirection));
    // Where the sun is weak, by night or in tombs, figures have some emission.
    float glimmer = max(0.8 - max(sunColor.r, sunColor.g), 0.0) * 0.7;
    shade += mix(rimLight * 0.3, rimLight * 0.3 + sunColor * 0.4, sunwards) * edge + base * (effects.w + glimmer);
#else
    shade += rimLight * (rim * rim * rim * smoothstep(-0.5, 0.3, n.y) * 0.45) + base * effects.w;
#endif
    float gloss = max(dot(n, normalize(sunDirection + e)), 0.0);
    gloss *= gloss; gloss *= gloss; gloss *= gloss; gloss *= gloss; gloss *= gloss;
    sun += gloss * effects.z * polish;
#endif
    // The sun wraps around shapes. Surfaces that face it are brighter than the ground, which it meets at a slant.
    sun *= sunColor * (smoothstep(-0.25, 0.6, dot(n, sunDirection)) * (0.72 + 0.5 * max(dot(n, sunDirection), 0.0)));
}

// Fraction of the sun's light within a shadow.
const float Stray = 0.08;

// Returns the screen's colour for linear light. The curve bends at the top, so that sunlit walls keep their colour and shape.
vec3 exposed(vec3 light)
{
    // Without the upper limit, the curve would fall again.
    vec3 shown = sqrt(light), over = clamp(shown - 0.65, 0.0, 0.83);
    return shown - 0.6 * over * over;
}

vec3 marked(vec3 shown)
{
    // A target that is hit glows for a moment, but keeps its own colours: it must not turn white in a fight.
    shown += (shown * 0.08 + vec3(0.10, 0.02, 0.01)) * effects.x;
    return mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), effects.y);
}

// Fog lies in the valleys, and heights rise out of it in their own colours.
float hazeAt(vec3 place)
{
    float haze = 1.0 - exp2(-max(distance(eye, place) - fog.x, 0.0) * fog.y * 1.4427);
    return haze * (0.6 + 0.4 * exp2(-max(place.y - 8.0, 0.0) * 0.06));
}

// The fog's colour: towards the sun it takes on the sun's colour.
vec3 airAt(vec3 place)
{
    vec2 way = normalize(place.xz - eye.xz + 0.001);
    float sunwards = dot(way, normalize(sunDirection.xz + 0.001)) * 0.5 + 0.5;
    return fogColor + (sunColor - 0.35) * (sunwards * sunwards * 0.16 - 0.03);
}
