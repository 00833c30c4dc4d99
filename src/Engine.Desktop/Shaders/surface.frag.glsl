// Colours every surface: a warm sun that wraps around shapes, blue light from the sky, a fine bright rim, fog.
in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 color;
in vec3 shadowPlace;

uniform vec3 eye;
uniform vec3 sunWay;
uniform vec3 sunColor;
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform vec3 rimLight;
uniform vec3 fogColor;
uniform vec2 fog;
uniform vec4 mainColor;
uniform vec4 hairColor;
// damage, greyness, gloss, own light
uniform vec4 effects;
uniform float hasTexture;
uniform float additive;
// How much molten rock varies from place to place.
uniform float detail;
uniform sampler2D mainTexture;
uniform vec2 textureOffset;
// How much coarser pictures are than they could be.
uniform float textureBias;
uniform sampler2D shadowMap;
uniform float shadowSize;
// Metres that one pixel of the shadow map covers.
uniform float shadowPixel;
uniform float time;
// Place and reach, colour and nothing.
uniform vec4 lamps[12];
uniform int lampCount;

out vec4 result;

#ifdef SHADOWS
float sunShare(float facing)
{
    if (shadowPlace.z >= 1.0) return 1.0;
    vec2 edge = abs(shadowPlace.xy - 0.5) * 2.0;
    float fade = smoothstep(0.85, 1.0, max(edge.x, edge.y));
    if (fade >= 1.0) return 1.0;
    float depth = shadowPlace.z - shadowPixel * (0.0256 + 0.0939 * (1.0 - facing));
    vec2 texel = shadowPlace.xy * shadowSize - 0.5;
    vec2 part = fract(texel);
    vec2 at = (floor(texel) + 0.5) / shadowSize;
    float step = 1.0 / shadowSize;
    float a = depth < texture(shadowMap, at).r ? 1.0 : 0.0;
    float b = depth < texture(shadowMap, at + vec2(step, 0.0)).r ? 1.0 : 0.0;
    float c = depth < texture(shadowMap, at + vec2(0.0, step)).r ? 1.0 : 0.0;
    float d = depth < texture(shadowMap, at + vec2(step, step)).r ? 1.0 : 0.0;
    return mix(mix(mix(a, b, part.x), mix(c, d, part.x), part.y), 1.0, fade);
}
#endif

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

#ifdef GROUND
// For each metre of the zone: how much earth, cobbles and flagstones lie there, and how much light reaches it.
uniform sampler2D soilMap;
uniform vec2 soilPixel;
uniform vec4 earthColor;
uniform vec4 pavingColor;

// The main texture holds the brightness of grass, earth, cobbles and flagstones. What is bright stands high, and so reaches farthest at an edge.
vec3 ground(vec3 bare)
{
    vec4 soil = texture(soilMap, (position.xz + 0.5) * soilPixel);
    float steep = smoothstep(0.82, 0.74, normal.y);
    vec4 grain = texture(mainTexture, position.xz / 6.0, textureBias - 0.6);
    float green = smoothstep(0.02, 0.08, bare.g - max(bare.r, bare.b));
    vec3 shown = bare * (0.5 + mix(grain.g, grain.r, green));
    shown = mix(shown, earthColor.rgb * (0.5 + grain.g), smoothstep(0.42, 0.58, soil.r + (0.5 - grain.r) * 2.4 * soil.r * (1.0 - soil.r) * 4.0));
    float stone = soil.b > soil.g ? grain.a : grain.b;
    float paved = max(soil.g, soil.b);
    vec3 paving = pavingColor.rgb * (0.45 + stone) * (1.0 + (stone - 0.5) * vec3(0.25, 0.0, -0.35));
    shown = mix(shown, paving, smoothstep(0.52, 0.58, paved * (0.75 + paved * 0.25) + (stone - 0.5) * 1.3 * min(paved * 4.0, 1.0)));
    if (steep > 0.0)
    {
        // Cobbles, drawn out, are layers of rock.
        vec4 layers = textureLod(mainTexture, vec2((position.x + position.z * 0.8) / 120.0, position.y / 17.0), 0.0);
        shown = mix(shown, bare * (0.3 + layers.b * 0.85 + layers.g * 0.5), steep);
    }
    return shown * soil.a;
}
#endif

void main()
{
#ifdef OUTLINE
    result = vec4(1.0, 0.78, 0.36, 1.0);
    return;
#endif
    vec4 surface = color * mainColor;
#ifdef GROUND
    surface.rgb = ground(surface.rgb);
#elif !defined(COVER)
    if (hasTexture > 0.5)
    {
        vec4 picture = texture(mainTexture, uv + textureOffset, textureBias);
        surface *= vec4(picture.rgb / max(picture.a, 0.001), picture.a);
    }
#endif
#ifdef CUTOUT
    if (surface.a < 0.5) discard;
#endif
    surface.rgb *= hairColor.rgb;
    vec3 toEye = eye - position;
    float far = length(toEye);
#ifndef MATT
    if (detail > 0.0)
    {
        // Fine grain would flicker in the distance.
        float close = clamp(1.0 - far / 45.0, 0.0, 1.0);
        surface.rgb *= 1.0 + detail * (patches(position.xz * 0.6) + patches(position.xz * 2.7) * close + patches(position.xz * vec2(11.0, 7.0)) * close * close * 0.9);
    }
#endif
#ifdef LIT
    // Light adds up as squares of what the screen shows.
    vec3 base = surface.rgb * surface.rgb;
    #ifdef COVER
    vec3 n = normalize(normal);
    #else
    vec3 n = normalize(gl_FrontFacing ? -normal : normal);
    #endif
    vec3 e = toEye / far;
    float facing = dot(n, sunWay);
    float lit = smoothstep(-0.25, 0.55, facing);
    #ifdef SHADOWS
    lit *= mix(sunShare(max(facing, 0.0)), 1.0, 0.08);
    #endif
    float up = n.y * 0.5 + 0.5;
    vec3 light = mix(groundLight, skyLight, up) + sunColor * lit;
    for (int i = 0; i < lampCount; i++)
    {
        vec3 toLamp = lamps[i * 2].xyz - position;
        float away = length(toLamp);
        float share = max(1.0 - away / lamps[i * 2].w, 0.0);
        light += lamps[i * 2 + 1].rgb * (share * share * (dot(n, toLamp) / max(away, 0.01) * 0.5 + 0.5));
    }
    vec3 shown = base * light;
    #ifndef MATT
    float rim = 1.0 - max(dot(n, e), 0.0);
    rim *= rim * rim;
    shown += rim * rimLight * smoothstep(-0.5, 0.3, n.y) * 0.45;
    vec3 halfway = normalize(sunWay + e);
    float shine = max(dot(n, halfway), 0.0);
    shine *= shine; shine *= shine; shine *= shine; shine *= shine; shine *= shine;
    shown += shine * effects.z * lit * sunColor;
    shown += base * effects.w;
    #endif
    shown = sqrt(shown);
#elif defined(WATER)
    vec3 e = toEye / far;
    vec2 p = position.xz;
    vec2 slope = vec2(
        cos(p.x * 0.9 + time * 1.1) + 0.6 * cos(p.x * 1.7 - p.y * 1.3 + time * 1.9) + 0.4 * cos(p.y * 3.1 + p.x * 0.7 - time * 2.3),
        cos(p.y * 0.8 - time * 0.9) + 0.6 * cos(p.y * 1.9 + p.x * 1.1 + time * 1.6) + 0.4 * cos(p.x * 2.9 - p.y * 0.9 + time * 2.1)) * 0.085;
    vec3 n = normalize(vec3(slope.x, 1.0, slope.y));
    float mirror = 1.0 - max(dot(n, e), 0.0);
    mirror = 0.12 + 0.75 * mirror * mirror * mirror;
    vec3 shown = mix(surface.rgb, sqrt(skyLight) * 0.95 + 0.05, mirror);
    float shine = max(dot(n, normalize(sunWay + e)), 0.0);
    shine *= shine; shine *= shine; shine *= shine; shine *= shine; shine *= shine; shine *= shine; shine *= shine;
    shown += shine * sunColor * 0.7;
    surface.a = mix(surface.a, 1.0, mirror);
#else
    vec3 shown = surface.rgb;
#endif
    shown = mix(shown, vec3(1.0, 0.42, 0.30), effects.x * 0.65);
    shown = mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), effects.y);
    float haze = 1.0 - exp2(-max(far - fog.x, 0.0) * fog.y * 1.4427);
    shown = mix(shown, additive > 0.5 ? vec3(0.0) : fogColor, haze);
    result = vec4(shown * surface.a, surface.a * (1.0 - additive));
}
