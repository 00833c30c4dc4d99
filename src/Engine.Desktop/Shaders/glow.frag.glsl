// PICK: keeps the bright parts, at a quarter of the size. Otherwise one direction of a blur.
in vec2 uv;
uniform sampler2D picture;
uniform vec2 stride;
uniform float threshold;
out vec4 result;

vec3 at(vec2 offset) { return texture(picture, uv + offset * stride).rgb; }

void main()
{
#ifdef PICK
    vec3 color = (at(vec2(-1, -1)) + at(vec2(1, -1)) + at(vec2(-1, 1)) + at(vec2(1, 1))) * 0.25;
    float bright = mix(dot(color, vec3(0.3, 0.59, 0.11)), max(color.r, max(color.g, color.b)), 0.6);
    result = vec4(color * smoothstep(threshold, 1.0, bright), 1.0);
#else
    vec3 color = at(vec2(0)) * 0.2;
    for (int i = 1; i <= 3; i++) color += (at(vec2(i)) + at(vec2(-i))) * (0.2 / 3.0 * float(4 - i));
    result = vec4(color, 1.0);
#endif
}
