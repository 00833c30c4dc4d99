in vec2 uv;
in vec4 color;

uniform sampler2D mainTexture;
// Left, bottom, right and top of the clip rectangle in pixels, and the widths over which the picture fades out towards them.
uniform vec4 clip;
uniform vec2 soft;

out vec4 result;

void main()
{
    result = texture(mainTexture, uv) * color;
#ifdef SOLID
    if (result.a < 0.3) discard;
#endif
#ifdef SOFT
    vec2 inside = min(gl_FragCoord.xy - clip.xy, clip.zw - gl_FragCoord.xy);
    vec2 share = clamp(inside / max(soft, vec2(0.5)), 0.0, 1.0);
    result *= share.x * share.y;
#endif
}
