#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2DShadow shadowMap;

// Shadows fade out towards the edges of their map.
float sunShare()
{
    vec2 edge = abs(shadowPlace.xy - 0.5);
    return max(texture(shadowMap, shadowPlace), clamp(max(edge.x, edge.y) * 14.0 - 6.0, step(1.0, shadowPlace.z), 1.0));
}
#endif
