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
// How soon a fading picture is eaten away where it is thin. What is left keeps its colour; 0 for one that turns transparent as a whole.
uniform float dissolve;
uniform sampler2D mainTexture;
// Left, lower, right and upper edge: an effect on a list ends where the list does.
uniform vec4 area;

#ifdef FLOWING
uniform float time;
// How fast light streams upwards.
uniform float flow;
#endif

#ifdef SOFT
// What lies behind, the camera's planes, and the metres over which the picture fades before it.
uniform sampler2D depth;
uniform vec2 planes;
uniform float softness;
#endif

out vec4 result;

void main()
{
    if (any(lessThan(position.xy, area.xy)) || any(greaterThan(position.xy, area.zw))) discard;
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
    // Veins that rise through the picture, and never meet in the same way.
    float rise = uv.y * 5.0 + time * flow;
    picture *= 0.6 + 0.4 * sin(uv.x * 17.0 + 2.0 * sin(rise * 1.3 + position.x)) * sin(rise * 2.1 + uv.x * 6.0 + position.z);
#endif
    // What shines is dense at its rim, which has a deeper tone of its colour, and hot in its heart, as orange becomes yellow: so it stands out
    // on any ground. Dark colours stay dark.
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
}
