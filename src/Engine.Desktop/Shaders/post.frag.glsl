// Post-processing of the world's picture: ambient occlusion (OCCLUSION), bloom (BLOOM), colour grading and a vignette.
in vec2 uv;
uniform sampler2D picture;
uniform sampler2D glow;
uniform sampler2D depth;
uniform vec3 shadows;
uniform vec3 highlights;
uniform float contrast;
uniform float saturation;
uniform float vignette;
uniform float bloom;
uniform float occlusion;
// The camera's near and far plane, and the fraction of the picture's width and height that a metre covers from a metre away.
uniform vec4 lens;
out vec4 result;

#ifdef OCCLUSION
const float Reach = 0.45;
const int Pairs = 8;

// One over the distance, which changes linearly across a flat surface on the screen.
float nearness(vec2 place) { return mix(1.0 / lens.x, 1.0 / lens.y, texture(depth, place).r); }

// Returns the ambient occlusion of a pixel: how much farther away it is than the average of two neighbours on opposite sides.
float hollow()
{
    float own = nearness(uv), sum = 0.0;
    float turn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    for (int i = 0; i < Pairs; i++)
    {
        float angle = (float(i) + turn) * 2.4, radius = Reach * (float(i) + 1.0) / float(Pairs);
        vec2 offset = vec2(cos(angle), sin(angle)) * lens.zw * radius * own;
        float rise = 1.0 / own - 2.0 / (nearness(uv + offset) + nearness(uv - offset));
        sum += clamp(rise / radius * 2.0 - 0.1, 0.0, 1.0) * (1.0 - smoothstep(Reach * 0.6, Reach * 1.6, rise));
    }
    return sum / float(Pairs) * (1.0 - smoothstep(35.0, 70.0, 1.0 / own));
}
#endif

void main()
{
    vec3 color = texture(picture, uv).rgb;
#ifdef OCCLUSION
    color *= 1.0 - occlusion * hollow();
#endif
#ifdef BLOOM
    color += texture(glow, uv).rgb * bloom * (1.0 - color * 0.6);
#endif
    float bright = dot(color, vec3(0.3, 0.59, 0.11));
    color = mix(vec3(bright), color, saturation) * 2.0 * mix(shadows, highlights, bright);
    color = clamp(color, 0.0, 1.0);
    // An S-curve keeps black and white where they are.
    color = mix(color, color * color * (3.0 - 2.0 * color), (contrast - 1.0) * 2.0);
    color *= 1.0 - vignette * smoothstep(0.35, 0.8, length(uv - 0.5));
    result = vec4(color, 1.0);
}
