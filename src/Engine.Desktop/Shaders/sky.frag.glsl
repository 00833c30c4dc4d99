in vec3 way;

uniform vec3 top;
uniform vec3 horizon;
uniform vec3 clouds;
// Points towards the sun.
uniform vec3 sunDirection;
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

// A row of clouds, flat below and heaped up above. Returns their opacity and how much of the sun's light they get.
vec2 bank(vec2 around, float high, float foot, float size, float count, float own)
{
    vec2 p = around * count + own + time * 0.002, q = around * (count * 4.0 + high * count * 9.0) + own;
    float mass = smoothstep(0.32, 0.8, puffs(p)), lumps = puffs(q) * 0.62 + puffs(q * 2.3 + 7.0) * 0.38 - 0.5;
    float up = high - foot, top = size * (mass + lumps * 0.7 * min(mass * 4.0, 1.0));
    return vec2(smoothstep(0.0, size * 0.12, min(up + lumps * size * 0.15, top - up)), clamp(0.25 + up / size * 0.9 + lumps * 0.9, 0.0, 1.0));
}

void main()
{
    vec3 w = normalize(way);
    float high = clamp(w.y, 0.0, 1.0);
    vec3 shown = mix(horizon, top, sqrt(high) * 0.95);
    // Near the horizon the sky takes on the sun's colour, most in the sun's direction.
    float low = (1.0 - high) * (1.0 - high), sunwards = dot(w.xz, sunDirection.xz / max(length(sunDirection.xz), 0.01)) * 0.5 + 0.5;
    shown += sunColor * (low * low * low * sunwards * sunwards * 0.16);
#ifdef STARS
    // A star in every fifth cell of a grid over the sky, at a random position in the cell, with a rhythm of its own.
    vec2 grid = vec2(atan(w.x, w.z) * 24.0, w.y * 40.0), cell = floor(grid);
    float own = roughness(cell), twinkle = 0.75 + 0.25 * sin(time * (1.0 + own * 17.0) + own * 90.0);
    vec2 off = (grid - cell - 0.3 - 0.4 * vec2(roughness(cell + 31.0), roughness(cell + 67.0))) * vec2(length(w.xz), 1.0);
    shown += vec3(0.86, 0.92, 1.0) * (stars * twinkle * step(0.8, own) * (1.0 - smoothstep(0.0, 0.05 + 0.45 * max(own - 0.8, 0.0), length(off))) * smoothstep(0.0, 0.08, w.y));
#endif
    if (w.y > 0.0)
    {
        vec2 around = w.xz / max(length(w.xz), 0.1);
        vec3 feet = mix(shown, top, 0.25);
        vec2 far = bank(around, w.y, 0.035, 0.10, 3.1, 5.0), near = bank(around, w.y, 0.15, 0.26, 1.7, 1.0);
        shown = mix(shown, mix(feet, clouds, far.y * 0.8), far.x * 0.8);
        shown = mix(shown, mix(feet, clouds, near.y), near.x * 0.92);
    }
    float glow = max(dot(w, sunDirection), 0.0);
    glow *= glow; glow *= glow; glow *= glow;
    shown += sunColor * (glow * 0.10 * smoothstep(-0.05, 0.0, w.y) + smoothstep(0.9993, 0.9997, dot(w, sunDirection)) * 0.6);
    result = vec4(shown, 1.0);
}
