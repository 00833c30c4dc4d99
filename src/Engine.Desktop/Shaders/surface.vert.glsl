// Places every surface of the world. SKINNED: bones move the vertices; otherwise each instance brings its placement.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;
#ifdef SKINNED
layout(location = 4) in vec4 vertexBones;
layout(location = 5) in vec4 vertexShares;
uniform vec4 bones[BONES * 3];
#else
layout(location = 6) in vec4 placeX;
layout(location = 7) in vec4 placeY;
layout(location = 8) in vec4 placeZ;
#endif

uniform mat4 viewProjection;
uniform mat4 shadowMatrix;
uniform vec4 wind;
uniform float time;
uniform float sway;
uniform float outline;
uniform float coverDistance;
uniform vec3 eye;

out vec3 position;
out vec3 normal;
out vec2 uv;
out vec4 color;
out vec3 shadowPlace;

void main()
{
    vec4 place = vec4(vertexPosition, 1.0);
#ifdef SKINNED
    ivec4 b = ivec4(vertexBones + 0.5) * 3;
    vec4 s = vertexShares / max(dot(vertexShares, vec4(1.0)), 0.0001);
    vec4 x = bones[b.x] * s.x + bones[b.y] * s.y + bones[b.z] * s.z + bones[b.w] * s.w;
    vec4 y = bones[b.x + 1] * s.x + bones[b.y + 1] * s.y + bones[b.z + 1] * s.z + bones[b.w + 1] * s.w;
    vec4 z = bones[b.x + 2] * s.x + bones[b.y + 2] * s.y + bones[b.z + 2] * s.z + bones[b.w + 2] * s.w;
#else
    vec4 x = placeX, y = placeY, z = placeZ;
#endif
    position = vec3(dot(x, place), dot(y, place), dot(z, place));
    normal = normalize(vec3(dot(x.xyz, vertexNormal), dot(y.xyz, vertexNormal), dot(z.xyz, vertexNormal)));
#ifdef COVER
    // u is the height above the root. Gusts run over the land, and far plants sink into it.
    float gust = sin(time * 1.9 + position.x * 0.45 + position.z * 0.3) + 0.4 * sin(time * 3.7 + position.x * 2.1 - position.z * 1.7) + 0.4;
    position.xz += wind.xz * (gust * wind.w * 0.6 * vertexUv.x * vertexUv.y);
    position.y -= (vertexUv.x + 0.05) * smoothstep(coverDistance * 0.7, coverDistance, distance(position.xz, eye.xz));
#elif !defined(SKINNED)
    if (sway > 0.0)
    {
        float bend = sin(time * 1.7 + x.w * 0.7 + z.w * 0.5) * 0.6 + sin(time * 3.1 + x.w) * 0.25 + 0.5;
        position.xz += wind.xz * (bend * sway * wind.w * vertexPosition.y * vertexPosition.y);
    }
#endif
#ifdef OUTLINE
    position += normal * outline;
#endif
    uv = vertexUv;
    color = vertexColor;
    vec4 shadow = shadowMatrix * vec4(position, 1.0);
    shadowPlace = shadow.xyz * 0.5 + 0.5;
    gl_Position = viewProjection * vec4(position, 1.0);
}
