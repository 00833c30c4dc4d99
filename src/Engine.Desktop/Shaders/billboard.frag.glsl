in vec3 position;
in vec2 uv;
in vec4 color;

uniform vec3 eye;
uniform vec3 fogColor;
uniform vec2 fog;
uniform vec4 mainColor;
uniform float hasTexture;
uniform float additive;
uniform float emission;
// How early a fading texture dissolves where its alpha is low; the rest keeps its colour. 0 fades the whole texture evenly.
uniform float dissolve;
uniform sampler2D mainTexture;
// Left, lower, right and upper edge of the visible area: an effect within a list is cut off at the list's edge.
uniform vec4 area;

#ifdef FLOWING
uniform float time;
// Speed at which light streams upwards.
uniform float flow;
#endif

#ifdef SOFT
// The depth buffer, one over the camera's near and far plane, and the metres before a surface over which the particle fades.
uniform sampler2D depth;
uniform vec2 planes;
uniform float softness;
#endif

out vec4 result;

void main()
{
    vec4 shown = color * mainColor;
    vec2 d = uv * 2.0 - 1.0;
    float soft = max(1.0 - dot(d, d), 0.0);
    vec4 picture = hasTexture > 0.5 ? texture(mainTexture, uv) : vec4(soft * soft);
    if (dissolve > 0.0)
    {
        float lost = (1.0 - shown.a) * dissolve;
        picture *= clamp((picture.a - lost) / (0.25 * lost + 0.001), 0.0, 1.0);
        shown.a = min(shown.a * 4.0, 1.0);
    }
#ifdef FLOWING
    // Bright veins that rise through the texture in a pattern that does not repeat visibly.
    float rise = uv.y * 5.0 + time * flow;
    picture *= 0.6 + 0.4 * sin(uv.x * 17.0 + 2.0 * sin(rise * 1.3 + position.x)) * sin(rise * 2.1 + uv.x * 6.0 + position.z);
#endif
    // A glowing particle is opaque and more saturated at its rim, and lighter in its middle, as orange becomes yellow: so it stands out
    // on any background. Dark colours stay dark.
    float bright = max(shown.r, max(shown.g, shown.b)), dense = min(emission * 2.0, 1.0) * (1.0 - picture.a), heart = emission * picture.a * picture.a * bright;
    vec3 lack = 1.0 - shown.rgb / max(bright, 0.001), hot = bright * (1.0 - lack * lack * lack);
    shown.rgb = mix(shown.rgb, shown.rgb * shown.rgb * shown.rgb / max(bright * bright, 0.001), dense);
    shown.rgb = mix(shown.rgb, hot, min(heart * 1.5, 1.0)) * shown.a;
    shown *= picture * (1.0 + dense);
#ifdef SOFT
    float own = 1.0 / gl_FragCoord.w, behind = 1.0 / mix(planes.x, planes.y, texelFetch(depth, ivec2(gl_FragCoord.xy), 0).r);
    shown *= smoothstep(0.0, softness, behind - own) * smoothstep(0.5, 4.0, own);
#endif
    float haze = 1.0 - exp2(-max(length(eye - position) - fog.x, 0.0) * fog.y * 1.4427);
    shown.rgb = mix(shown.rgb, additive > 0.5 ? vec3(0.0) : fogColor * shown.a, haze);
    result = vec4(shown.rgb, shown.a * (1.0 - additive));
    // At the end, as pixels beside a discarded one would get an undefined mipmap level.
    if (any(lessThan(position.xy, area.xy)) || any(greaterThan(position.xy, area.zw))) discard;
}
