in vec3 way;

uniform vec3 top;
uniform vec3 horizon;
uniform vec3 clouds;
uniform vec3 sunWay;
uniform vec3 sunColor;
uniform float time;
uniform float stars;

out vec4 result;

float roughness(vec2 p)
{
    p = fract(p * vec2(0.3183, 0.3679) + 0.1);
    p += dot(p, p.yx + 19.19);
    return fract((p.x + p.y) * p.x * 95.43);
}

float puffs(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part *= part * (3.0 - 2.0 * part);
    return mix(mix(roughness(cell), roughness(cell + vec2(1.0, 0.0)), part.x),
        mix(roughness(cell + vec2(0.0, 1.0)), roughness(cell + vec2(1.0, 1.0)), part.x), part.y);
}

void main()
{
    vec3 w = normalize(way);
    float high = clamp(w.y, 0.0, 1.0);
    vec3 shown = mix(horizon, top, sqrt(high) * 0.95);
    // Low over the land the sky takes the sun's colour, most where it stands.
    float low = (1.0 - high) * (1.0 - high), sunwards = dot(w.xz, sunWay.xz / max(length(sunWay.xz), 0.01)) * 0.5 + 0.5;
    shown += sunColor * (low * low * low * sunwards * sunwards * 0.16);
#ifdef STARS
    // One for every fifth cell of a grid over the sky, somewhere in its cell, and each twinkles in its own time.
    vec2 grid = vec2(atan(w.x, w.z) * 24.0, w.y * 40.0), cell = floor(grid);
    float own = roughness(cell), twinkle = 0.75 + 0.25 * sin(time * (1.0 + own * 17.0) + own * 90.0);
    vec2 off = (grid - cell - 0.3 - 0.4 * vec2(roughness(cell + 31.0), roughness(cell + 67.0))) * vec2(length(w.xz), 1.0);
    shown += vec3(0.86, 0.92, 1.0) * (stars * twinkle * step(0.8, own) * (1.0 - smoothstep(0.0, 0.05 + 0.45 * max(own - 0.8, 0.0), length(off))) * smoothstep(0.0, 0.08, w.y));
#endif
    if (w.y > 0.02)
    {
        vec2 p = w.xz / (w.y + 0.18) * 1.6 + time * 0.004;
        float cloud = puffs(p) * 0.55 + puffs(p * 2.3 + 7.0) * 0.28 + puffs(p * 5.1 + 3.0) * 0.17;
        shown = mix(shown, clouds, smoothstep(0.50, 0.78, cloud) * smoothstep(0.02, 0.22, w.y) * 0.75);
    }
    float glow = max(dot(w, sunWay), 0.0);
    glow *= glow; glow *= glow; glow *= glow;
    shown += sunColor * (glow * 0.10 * smoothstep(-0.05, 0.0, w.y) + smoothstep(0.9993, 0.9997, dot(w, sunWay)) * 0.6);
    result = vec4(shown, 1.0);
}
