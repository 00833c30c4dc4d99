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
uniform sampler2D mainTexture;

#ifdef SOFT
// What lies behind, the camera's planes, and the metres over which the picture fades before it.
uniform sampler2D depth;
uniform vec2 planes;
uniform float softness;
#endif

out vec4 result;

void main()
{
    vec4 shown = color * mainColor;
    shown.rgb *= shown.a;
    vec2 d = uv * 2.0 - 1.0;
    float soft = max(1.0 - dot(d, d), 0.0);
    vec4 picture = hasTexture > 0.5 ? texture(mainTexture, uv) : vec4(soft * soft);
    // What shines is dense at its rim and white in its heart, so that it stands out on any ground. Dark colours stay dark.
    float heart = emission * picture.a * picture.a * max(color.r, max(color.g, color.b));
    shown.rgb = mix(shown.rgb, vec3(max(shown.r, max(shown.g, shown.b))), heart);
    shown *= picture * (1.0 + min(emission * 2.0, 1.0) * (1.0 - picture.a));
#ifdef SOFT
    float own = 1.0 / gl_FragCoord.w, behind = 1.0 / mix(planes.x, planes.y, texelFetch(depth, ivec2(gl_FragCoord.xy), 0).r);
    shown *= smoothstep(0.0, softness, behind - own) * smoothstep(0.5, 4.0, own);
#endif
    float haze = 1.0 - exp2(-max(length(eye - position) - fog.x, 0.0) * fog.y * 1.4427);
    shown.rgb = mix(shown.rgb, additive > 0.5 ? vec3(0.0) : fogColor * shown.a, haze);
    result = vec4(shown.rgb, shown.a * (1.0 - additive));
}
