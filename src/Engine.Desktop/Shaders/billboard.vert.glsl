// Particles and trails, already turned to the camera.
layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;

uniform mat4 viewProjection;

out vec3 position;
out vec2 uv;
out vec4 color;

void main()
{
    position = vertexPosition;
    uv = vertexUv;
    color = vertexColor;
    gl_Position = viewProjection * vec4(vertexPosition, 1.0);
}
