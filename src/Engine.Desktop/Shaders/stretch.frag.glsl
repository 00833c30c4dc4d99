// The smaller picture of the world with its depths.
in vec2 uv;
uniform sampler2D picture;
uniform sampler2D depth;
out vec4 result;

void main()
{
    result = vec4(texture(picture, uv).rgb, 1.0);
    gl_FragDepth = texture(depth, uv).r;
}
