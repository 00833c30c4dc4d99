// A warm sun that wraps around shapes, blue light from the sky, a fine bright rim, fog: for a vertex or for a pixel.
uniform vec3 eye;
uniform float time;
uniform vec3 sunWay;
uniform vec3 sunColor;
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform vec3 rimLight;
uniform vec3 fogColor;
uniform vec2 fog;
uniform vec4 mainColor;
// damage, greyness, gloss, own light
uniform vec4 effects;
// Place and reach, colour and nothing.
uniform vec4 lamps[12];
uniform int lampCount;

// How much brighter than usual the sun is mirrored.
float polish = 1.0;

// What a surface sends to the eye in the shade, and what the sun adds. Light adds up as squares of what the screen shows.
void shine(vec3 surface, vec3 place, vec3 n, out vec3 shade, out vec3 sun)
{
    vec3 base = surface * surface;
    vec3 light = mix(groundLight, skyLight, n.y * 0.5 + 0.5);
#ifdef LAMPS
    // More than half of a lamp's light comes back in its own colour, whatever it falls on: fire would be green on grass.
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
    shade += rimLight * (rim * rim * rim * smoothstep(-0.5, 0.3, n.y) * 0.45) + base * effects.w;
    float gloss = max(dot(n, normalize(sunWay + e)), 0.0);
    gloss *= gloss; gloss *= gloss; gloss *= gloss; gloss *= gloss; gloss *= gloss;
    sun += gloss * effects.z * polish;
#endif
    sun *= sunColor * smoothstep(-0.25, 0.55, dot(n, sunWay));
}

// Of the sun, so much gets into a shadow.
const float Stray = 0.08;

vec3 marked(vec3 shown)
{
    // What is hit glows for a moment, and keeps its own colours: a foe must not turn white in a fight.
    shown += (shown * 0.08 + vec3(0.10, 0.02, 0.01)) * effects.x;
    return mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), effects.y);
}

float hazeAt(vec3 place) { return 1.0 - exp2(-max(distance(eye, place) - fog.x, 0.0) * fog.y * 1.4427); }
