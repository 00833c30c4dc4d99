// A surface that is lit in each pixel. Without a graphics card both sides of an "if" cost time, so rare features are defines.
#include light
#include shadow

in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 color;
#ifdef SKINNED
in float gleam;
#endif
#if defined(LIT) && !defined(SKINNED) && !defined(SWAYS) && !defined(TEXTURED) && !defined(PATCHY)
#define GRAINY
// The position within the model: the grain of a swung axe must move with it.
in vec3 modelPlace;
#endif

uniform float additive;
// Strength of the brighter and darker patches on the surface.
uniform float detail;
uniform sampler2D mainTexture;
uniform vec2 textureOffset;
// Mipmap levels that are skipped, for coarser textures.
uniform float textureBias;
uniform float opacity;
// The even tone that fading scenery takes on, and its fraction: otherwise the scenery's light and dark sides would show as strips.
uniform vec4 veil;

out vec4 result;

float roughness(vec2 p)
{
    p = fract(p * vec2(0.3183, 0.3679) + 0.1);
    p += dot(p, p.yx + 19.19);
    return fract((p.x + p.y) * p.x * 95.43);
}

float patches(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part *= part * (3.0 - 2.0 * part);
    return mix(mix(roughness(cell), roughness(cell + vec2(1.0, 0.0)), part.x),
        mix(roughness(cell + vec2(0.0, 1.0)), roughness(cell + vec2(1.0, 1.0)), part.x), part.y) - 0.5;
}

void main()
{
#ifdef OUTLINE
    result = vec4(1.0, 0.78, 0.36, 1.0);
    return;
#endif
    vec4 surface = color;
#ifdef TEXTURED
    vec4 picture = texture(mainTexture, uv + textureOffset, textureBias);
    surface *= vec4(picture.rgb / max(picture.a, 0.001), picture.a);
#endif
#ifdef PATCHY
    // Fades out fine grain in the distance, where it would flicker.
    float close = clamp(1.0 - distance(eye, position) / 45.0, 0.0, 1.0);
    surface.rgb *= 1.0 + detail * (patches(position.xz * 0.6) + patches(position.xz * 2.7) * close + patches(position.xz * vec2(11.0, 7.0)) * close * close * 0.9);
#endif
#ifdef GRAINY
    // Plaster, wood and stone are never even. Three folded waves, each bent by the wider one, cost far less than "patches".
    // On some diagonal walls x + z stays the same: without the last term, they would have straight stripes.
    vec2 place = vec2(modelPlace.x + modelPlace.z, modelPlace.y + 0.6 * (modelPlace.x - modelPlace.z));
    vec2 wide = abs(fract(place.yx * 0.37) - 0.5);
    vec2 rough = abs(fract(place * 1.1 + wide * 1.7) - 0.5);
    vec2 fine = abs(fract(place.yx * 3.7 + rough * 2.3) - 0.5);
    float grain = rough.x + rough.y + fine.x + fine.y - 1.0;
    // Fades out, because farther surfaces are lit at their vertices and have no grain.
    surface.rgb *= 1.0 + 0.12 * clamp(1.0 - distance(eye, position) / 32.0, 0.0, 1.0) * grain;
#endif
#ifdef LIT
    #ifdef SKINNED
    polish = gleam;
    #endif
    vec3 shade, sun;
    shine(surface.rgb, position, normalize(gl_FrontFacing ? normal : -normal), shade, sun);
    #ifdef SHADOWS
    sun *= mix(sunShare(1.0), 1.0, Stray);
    #endif
    vec3 shown = exposed(shade + sun);
#elif defined(WATER)
    vec3 e = normalize(eye - position);
    vec2 p = position.xz;
    // The alpha of the sea's vertices is its depth. Other water counts as deep.
    float deep = surface.a / max(mainColor.a, 0.01) * 2.0 - 0.5;
    surface.a = mainColor.a * (0.45 + 0.55 * clamp(deep * 1.2, 0.0, 1.0));
    vec2 slope = vec2(
        cos(p.x * 0.9 + time * 1.1) + 0.6 * cos(p.x * 1.7 - p.y * 1.3 + time * 1.9) + 0.4 * cos(p.y * 3.1 + p.x * 0.7 - time * 2.3),
        cos(p.y * 0.8 - time * 0.9) + 0.6 * cos(p.y * 1.9 + p.x * 1.1 + time * 1.6) + 0.4 * cos(p.x * 2.9 - p.y * 0.9 + time * 2.1)) * 0.085;
    vec3 n = normalize(vec3(slope.x, 1.0, slope.y));
    float mirror = 1.0 - max(dot(n, e), 0.0);
    mirror = 0.12 + 0.75 * mirror * mirror * mirror;
    // Darkens water where little light falls, as in a vault. Waves have light and dark sides.
    float day = min(0.22 + 0.85 * (skyLight.g + sunColor.g), 1.0);
    vec3 shown = mix(surface.rgb * day * (1.0 + (slope.x - slope.y) * 1.1), sqrt(skyLight) * 0.95 + 0.05, mirror);
    float glint = max(dot(n, normalize(sunDirection + e)), 0.0);
    glint *= glint; glint *= glint; glint *= glint; glint *= glint; glint *= glint; glint *= glint; glint *= glint;
    shown += glint * sunColor * 0.7;
    #ifdef LAMPS
    for (int i = 0; i < lampCount; i++)
    {
        vec3 toLamp = lamps[i * 2].xyz - position;
        float away = length(toLamp), share = max(1.0 - away / (lamps[i * 2].w * 1.6), 0.0);
        float gleam = max(dot(n, normalize(toLamp / away + e)), 0.0);
        gleam *= gleam; gleam *= gleam; gleam *= gleam; gleam *= gleam; gleam *= gleam;
        shown += lamps[i * 2 + 1].rgb * share * (gleam * gleam * gleam * 0.9 + 0.04);
    }
    #endif
    surface.a = mix(surface.a, 1.0, mirror);
    // Foam: a seam along the shore, which runs up and back, and a thin wave on its way there.
    float froth = slope.x * 0.9 - slope.y * 0.7, swell = time * 0.55 + p.x * 0.09 - p.y * 0.05;
    float seam = 1.0 - smoothstep(0.01, 0.09, deep + froth * 0.35 + 0.05 * sin(swell * 1.7)), run = fract(swell * 0.4);
    float wave = (1.0 - smoothstep(0.0, 0.07, abs(deep - 0.65 + 0.55 * run + froth * 0.5))) * run * (1.0 - run) * 2.2;
    // Holes in the foam.
    float lace = abs(sin(p.x * 2.1 + p.y * 1.3 + slope.y * 22.0) * sin(p.y * 2.9 - p.x * 0.8 + slope.x * 22.0));
    float foam = clamp(seam + wave, 0.0, 1.0) * (0.95 - 0.5 * smoothstep(0.05, 0.5, lace));
    shown = mix(shown, vec3(0.92, 0.97, 1.0) * day, foam);
    surface.a = mix(surface.a, 1.0, foam);
#else
    vec3 shown = surface.rgb;
#endif
    shown = mix(marked(shown), airAt(position) * (1.0 - additive), hazeAt(position));
    result = vec4(shown * surface.a, surface.a * (1.0 - additive));
#ifdef FADED
    result = vec4(mix(result.rgb, veil.rgb * result.a, veil.a), result.a) * opacity;
#endif
}
