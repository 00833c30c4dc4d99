#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2DShadow shadowMap;
// The width of a pixel of the map, as a share of it.
uniform float shadowTexel;

// Four looks, each of which blends four pixels of the map: their steps would be seen as teeth. Shadows fade out towards the edges of the map.
float sunShare()
{
    vec2 edge = abs(shadowPlace.xy - 0.5);
    vec2 near = vec2(1.1, 0.45) * shadowTexel, far = vec2(-0.45, 1.1) * shadowTexel;
    float share = 0.25 * (texture(shadowMap, shadowPlace + vec3(near, 0.0)) + texture(shadowMap, shadowPlace - vec3(near, 0.0))
        + texture(shadowMap, shadowPlace + vec3(far, 0.0)) + texture(shadowMap, shadowPlace - vec3(far, 0.0)));
    return max(share, clamp(max(edge.x, edge.y) * 14.0 - 6.0, step(1.0, shadowPlace.z), 1.0));
}
#endif
