// A solid surface that is lit at its vertices. Each pixel adds the shadow and the texture of the ground.
#include shadow

in vec3 sunny;
#ifdef SHADOWS
in vec3 shady;
#endif

uniform float opacity;
// The even tone that fading scenery takes on, and its fraction: otherwise the scenery's light and dark sides would show as strips.
uniform vec4 veil;

out vec4 result;

#if defined(GROUND) || defined(COVER)
// Fraction of the sun's light that the scenery around lets through.
in float open;
#endif

#ifdef GROUND
in vec3 position;
// The ground's colour, and the fraction of grass.
in vec4 bare;
// Fractions of earth, cobbles and flagstones, and of the fog.
in vec4 soil;
// The fog's colour.
in vec3 air;
#ifdef CLIFFS
in float upright;
#endif

// The brightness of grass, earth, cobbles and flagstones, one in each channel. Bright parts are high, so they reach farthest where two kinds of ground meet.
uniform sampler2D mainTexture;
uniform float textureBias;
uniform vec4 earthColor;
uniform vec4 pavingColor;

vec3 ground()
{
    vec4 grain = texture(mainTexture, position.xz / 6.0, textureBias - 0.6);
    vec3 shown = bare.rgb * (0.25 + 1.5 * mix(grain.g, grain.r, bare.a));
    float trodden = smoothstep(0.42, 0.58, soil.r + (0.5 - grain.r) * 2.4 * soil.r * (1.0 - soil.r) * 4.0);
    // Paths are a little lower than the grass, and so have a dark edge.
    // Earth and stones vary in brightness with the grass that they replace.
    float tone = 0.62 + 0.6 * bare.g;
    shown = mix(shown, earthColor.rgb * (tone * (0.25 + 1.5 * grain.g)), trodden) * (1.0 - 1.1 * trodden * (1.0 - trodden));
    float stone = soil.b > soil.g ? grain.a : grain.b;
    float paved = max(soil.g, soil.b);
    vec3 paving = pavingColor.rgb * (tone * (0.45 + stone)) * (1.0 + (stone - 0.5) * vec3(0.25, 0.0, -0.35));
    shown = mix(shown, paving, smoothstep(0.52, 0.58, paved * (0.75 + paved * 0.25) + (stone - 0.5) * 1.3 * min(paved * 4.0, 1.0)));
    // Patches of lighter and darker ground, several metres wide. They fade in the fog: on far mountains they would show as stripes.
    vec2 bend = abs(fract(position.zx * 0.031) - 0.5);
    vec2 spot = abs(fract(position.xz * 0.09 + bend * 2.1 + grain.g * 0.12) - 0.5);
    shown *= 1.0 + (0.4 * (spot.x + spot.y) - 0.2) * max(1.0 - 4.0 * soil.a, 0.0);
#ifdef CLIFFS
    // Cliffs have layers higher than a man, broken into blocks that have slipped against each other. Each block has a tone of its own,
    // one side lighter than the other, and a bright upper edge. Some joints between them are deep, others all but closed.
    float wear = textureLod(mainTexture, vec2(position.x + position.z, position.y * 2.0) / 60.0, 4.0).g - 0.5;
    float across = (position.x + position.z * 0.8) * 0.075 + position.y * 0.03 + wear * 1.4, block = floor(across), side = across - block;
    float slip = fract(block * 0.618), layer = position.y * (0.16 + 0.09 * slip) + slip * 3.7 + (side - 0.5) * (slip - 0.5) * 0.8 + wear * 0.9, part = fract(layer);
    float own = fract((layer - part) * 0.618 + slip * 3.7);
    float joint = max(max(1.0 - part * 11.0, 0.0) * (0.35 + 0.65 * own), max(1.0 - side * 22.0, 0.0) * own);
    float rock = 0.74 + 0.22 * own + 0.16 * (side - 0.5) * (slip - 0.3) + 0.1 * part + 0.12 * own * max(part * 8.0 - 7.0, 0.0) - 0.24 * joint + wear * 0.6 + (grain.g - 0.5) * 0.35;
    // Far mountains show only light and shade, without joints.
    shown = mix(shown, bare.rgb * mix(rock, 0.9, min(soil.a * 2.2, 1.0)), 1.0 - smoothstep(0.76, 0.84, upright));
#endif
    return shown;
}
#endif

void main()
{
#if defined(SHADOWS) && (defined(GROUND) || defined(COVER))
    vec3 shown = mix(shady, sunny, sunShare(open));
#elif defined(SHADOWS)
    vec3 shown = mix(shady, sunny, sunShare(1.0));
#else
    vec3 shown = sunny;
#endif
#ifdef GROUND
    shown = mix(shown * ground(), air, soil.a);
#endif
    result = vec4(shown, 1.0);
#ifdef FADED
    result = vec4(mix(result.rgb, veil.rgb * result.a, veil.a), result.a) * opacity;
#endif
}
