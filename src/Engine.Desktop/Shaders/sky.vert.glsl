// One triangle over the whole screen, at the far plane.
uniform mat4 toWorld;
out vec3 way;

void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    vec4 far = toWorld * vec4(corner, 1.0, 1.0);
    vec4 near = toWorld * vec4(corner, -1.0, 1.0);
    way = far.xyz / far.w - near.xyz / near.w;
    // Below the horizon the clear colour remains.
    gl_ClipDistance[0] = way.y + 0.05 * length(way);
    gl_Position = vec4(corner, 1.0, 1.0);
}
