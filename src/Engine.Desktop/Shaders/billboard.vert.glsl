// Particles and trails, already turned to the camera.
layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;

uniform mat4 viewProjection;
uniform vec3 eye;
// Metres by which the vertex moves towards the camera: it keeps its position on the screen, but less hides it.
uniform float lift;

out vec3 position;
out vec2 uv;
out vec4 color;

void main()
{
    position = vertexPosition;
    uv = vertexUv;
    color = vertexColor;
    vec3 toEye = eye - vertexPosition;
    gl_Position = viewProjection * vec4(vertexPosition + toEye * min(lift / max(length(toEye), 0.001), 0.25), 1.0);
}
