#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2DShadow shadowMap;
// One over the shadow map's width in pixels.
uniform float shadowTexel;

// Returns the fraction of the sun's light that reaches the point: 0 in shadow, 1 lit. Each lookup blends four pixels of the map. A single
// lookup shows their steps as teeth, but without a graphics card more cost too much. Only surfaces that are lit in each pixel, except figures,
// always get four: they are near and wide, such as walls, and show the teeth most, even with three lookups.
// Towards the edges of the map, shadows blend into "beyond", the value for the land outside of it.
float sunShare(float beyond)
{
    vec2 edge = abs(shadowPlace.xy - 0.5);
#if defined(SOFTSHADOWS) || (defined(LIT) && !defined(PRELIT) && !defined(SKINNED))
    vec3 near = vec3(1.1, 0.45, 0.0) * shadowTexel, far = vec3(-0.45, 1.1, 0.0) * shadowTexel;
    float share = 0.25 * (texture(shadowMap, shadowPlace + near) + texture(shadowMap, shadowPlace - near)
        + texture(shadowMap, shadowPlace + far) + texture(shadowMap, shadowPlace - far));
#else
    float share = texture(shadowMap, shadowPlace);
#endif
    return mix(share, beyond, clamp(max(edge.x, edge.y) * 14.0 - 6.0, step(1.0, shadowPlace.z), 1.0));
}
#endif
