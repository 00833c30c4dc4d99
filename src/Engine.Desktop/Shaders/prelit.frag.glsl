// A solid surface that was lit at its vertices: what is left for each pixel is the shadow, and the grain of the ground.
#include shadow

in vec3 sunny;
#ifdef SHADOWS
in vec3 shady;
#endif

uniform float opacity;

out vec4 result;

#ifdef GROUND
in vec3 position;
// The colour of the bare ground, and how much of it is grass.
in vec4 bare;
// How much earth, cobbles and flagstones lie here, and the haze.
in vec4 soil;
#ifdef CLIFFS
in float upright;
#endif

// The brightness of grass, earth, cobbles and flagstones. What is bright stands high, and so reaches farthest at an edge.
uniform sampler2D mainTexture;
uniform float textureBias;
uniform vec4 earthColor;
uniform vec4 pavingColor;
uniform vec3 fogColor;

vec3 ground()
{
    vec4 grain = texture(mainTexture, position.xz / 6.0, textureBias - 0.6);
    vec3 shown = bare.rgb * (0.5 + mix(grain.g, grain.r, bare.a));
    shown = mix(shown, earthColor.rgb * (0.5 + grain.g), smoothstep(0.42, 0.58, soil.r + (0.5 - grain.r) * 2.4 * soil.r * (1.0 - soil.r) * 4.0));
    float stone = soil.b > soil.g ? grain.a : grain.b;
    float paved = max(soil.g, soil.b);
    vec3 paving = pavingColor.rgb * (0.45 + stone) * (1.0 + (stone - 0.5) * vec3(0.25, 0.0, -0.35));
    shown = mix(shown, paving, smoothstep(0.52, 0.58, paved * (0.75 + paved * 0.25) + (stone - 0.5) * 1.3 * min(paved * 4.0, 1.0)));
#ifdef CLIFFS
    // Rock lies in layers higher than a man: each has a tone of its own, brightens towards its upper edge and stands on a dark joint.
    float along = position.x + position.z * 0.8;
    float wear = textureLod(mainTexture, vec2(along / 62.0, position.y / 30.0), 4.0).g - 0.5;
    float layer = position.y * 0.23 + sin(along * 0.11) * 0.35 + sin(along * 0.043) * 0.6 + wear * 3.0, part = fract(layer);
    float rock = 0.74 + 0.24 * fract(floor(layer) * 0.618) + 0.2 * part * part + wear * 1.6 - 0.24 * smoothstep(0.2, 0.0, part) + (grain.g - 0.5) * 0.35;
    shown = mix(shown, bare.rgb * rock, smoothstep(0.82, 0.74, upright));
#endif
    return shown;
}
#endif

void main()
{
#ifdef SHADOWS
    vec3 shown = mix(shady, sunny, sunShare());
#else
    vec3 shown = sunny;
#endif
#ifdef GROUND
    shown = mix(shown * ground(), fogColor, soil.a);
#endif
    result = vec4(shown, 1.0);
#ifdef FADED
    result *= opacity;
#endif
}
