// The UI in pixels from the lower left corner, or names in the world.
layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;

uniform mat4 viewProjection;

out vec2 uv;
out vec4 color;

void main()
{
    uv = vertexUv;
    color = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = viewProjection * vec4(vertexPosition, 1.0);
}
