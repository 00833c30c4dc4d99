#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2DShadow shadowMap;
// The width of a pixel of the map, as a share of it.
uniform float shadowTexel;

// Each look blends four pixels of the map. With a single one their steps are seen as teeth, but without a graphics card more are too dear.
// Towards the edges of the map shadows pass into what is known of the land beyond.
float sunShare(float beyond)
{
    vec2 edge = abs(shadowPlace.xy - 0.5);
#ifdef SOFTSHADOWS
    vec3 near = vec3(1.1, 0.45, 0.0) * shadowTexel, far = vec3(-0.45, 1.1, 0.0) * shadowTexel;
    float share = 0.25 * (texture(shadowMap, shadowPlace + near) + texture(shadowMap, shadowPlace - near)
        + texture(shadowMap, shadowPlace + far) + texture(shadowMap, shadowPlace - far));
#elif defined(LIT) && !defined(PRELIT) && !defined(SKINNED)
    // What is lit pixel by pixel without being a figure is near and wide, such as a wall, and shows the teeth most.
    vec3 aside = vec3(0.9, 0.6, 0.0) * shadowTexel;
    float share = 0.5 * (texture(shadowMap, shadowPlace + aside) + texture(shadowMap, shadowPlace - aside));
#else
    float share = texture(shadowMap, shadowPlace);
#endif
    return mix(share, beyond, clamp(max(edge.x, edge.y) * 14.0 - 6.0, step(1.0, shadowPlace.z), 1.0));
}
#endif
