// Transforms every surface of the world. SKINNED: by its bones; otherwise by the matrix of each instance.
// PRELIT: lights it too, in place of the fragment shader.
#include light

layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;
#ifdef SKINNED
layout(location = 4) in vec4 vertexBones;
layout(location = 5) in vec4 vertexShares;
uniform vec4 bones[BONES * 3];
// Colour of the skin.
uniform vec3 complexion;
// Colour of dyed cloth, and the fraction of the cloth's own colour that it replaces.
uniform vec4 dye;

out float gleam;
#else
layout(location = 6) in vec4 placeX;
layout(location = 7) in vec4 placeY;
layout(location = 8) in vec4 placeZ;
#endif

uniform mat4 viewProjection;
uniform mat4 shadowMatrix;
// Metres that one pixel of the shadow map covers.
uniform float shadowPixel;
uniform vec4 wind;
uniform float sway;
uniform float outline;
uniform float coverDistance;

// Translucent surfaces are drawn twice, by two programs that must agree on every depth.
invariant gl_Position;

out vec3 position;
out vec3 modelPlace;
out vec3 normal;
out vec2 uv;
out vec4 color;
out vec3 shadowPlace;
out vec3 sunny;
out vec3 shady;

#if defined(GROUND) || defined(COVER)
out float open;
#endif

#ifdef GROUND
// A pixel for each metre of the zone: fractions of earth, cobbles and flagstones, and of the light that reaches the ground.
uniform sampler2D soilMap;
uniform vec2 soilPixel;

out vec4 bare;
out vec4 soil;
out vec3 air;
out float upright;
#endif

void prelight()
{
    vec3 shade, sun;
    float haze = hazeAt(position);
#ifdef GROUND
    vec2 place = (position.xz + 0.5) * soilPixel, beyond = max(abs(place - 0.5) - 0.5, 0.0) / soilPixel;
    soil = textureLod(soilMap, place, 0.0);
    // Roads that leave the zone end soon after its edge: otherwise they would run up the mountains.
    soil.rgb *= 1.0 - smoothstep(20.0, 40.0, max(beyond.x, beyond.y));
    shine(soil.aaa, position, normal, shade, sun);
    // Scenery around blocks more of the sun than of the sky, so shade is cool.
    sun *= soil.a;
    sunny = sqrt(shade + sun);
    shady = sqrt(shade + sun * Stray);
    soil.a = haze;
    air = airAt(position);
    bare = vec4(color.rgb, smoothstep(-0.01, 0.04, color.g - max(color.r, color.b)));
    upright = normal.y;
#else
    shine(color.rgb, position, normal, shade, sun);
    vec3 air = airAt(position);
    sunny = mix(marked(exposed(shade + sun)), air, haze);
    shady = mix(marked(exposed(shade + sun * Stray)), air, haze);
#endif
#if defined(GROUND) || defined(COVER)
    open = color.a;
#ifndef SHADOWS
    sunny = mix(shady, sunny, open);
#endif
#endif
}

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
    // u is the height above the root. Gusts bend the plants, and far ones sink into the ground. Tall plants near the camera are lower:
    // wheat before the hero would fill half the screen.
    float gust = sin(time * 1.9 + position.x * 0.45 + position.z * 0.3) + 0.4 * sin(time * 3.7 + position.x * 2.1 - position.z * 1.7) + 0.4;
    position.xz += wind.xz * (gust * wind.w * 0.6 * vertexUv.x * vertexUv.y);
    float cut = 1.0 - smoothstep(6.0, 10.0, distance(position.xz, eye.xz));
    position.y -= vertexUv.x - vertexUv.x / (1.0 + 1.8 * cut * vertexUv.x);
    position.y -= (vertexUv.x + 0.05) * smoothstep(coverDistance * 0.7, coverDistance, distance(position.xz, eye.xz));
#elif defined(SWAYS)
    float bend = sin(time * 1.7 + x.w * 0.7 + z.w * 0.5) * 0.6 + sin(time * 3.1 + x.w) * 0.25 + 0.5;
    position.xz += wind.xz * (bend * sway * wind.w * vertexPosition.y * vertexPosition.y);
#endif
#ifdef OUTLINE
    position += normal * outline;
#endif
    uv = vertexUv;
    modelPlace = vertexPosition;
#ifdef SKINNED
    // The alpha is the material: 0 skin, 0.5 dyed cloth, which keeps its light and shade, 0.8 leather, 0.9 metal.
    vec3 own = vertexColor.rgb * mix(complexion, vec3(1.0), step(0.25, vertexColor.a));
    float dyed = dye.a * step(0.25, vertexColor.a) * step(vertexColor.a, 0.75);
    color = vec4(mix(own, dye.rgb * dot(own, vec3(0.3, 0.59, 0.11)), dyed), 1.0) * mainColor;
    float shines = step(0.75, vertexColor.a) * step(vertexColor.a, 0.95);
    polish = gleam = 0.4 + shines * mix(1.6, 5.0, step(0.85, vertexColor.a));
#else
    color = vertexColor * mainColor;
#endif
#if defined(GROUND) || defined(COVER)
    // The terrain casts no shadow, so it needs hardly any depth bias, and shadows begin right at the feet. Only objects that lie flat on it show no shadow.
    shadowPlace = (shadowMatrix * vec4(position, 1.0)).xyz * 0.5 + 0.5;
    shadowPlace.z -= shadowPixel * 0.008;
#else
    // Depth bias: the flatter the light falls on a roof, the more two pixels of the shadow map differ in depth. On walls as much would light the part below the eaves.
    float toSun = dot(normal, sunDirection), flat1 = 1.0 - max(toSun, 0.0), flat3 = flat1 * flat1 * flat1;
    // Surfaces that turn away from the sun are looked up a little outside: otherwise round objects would shade themselves in steps.
    shadowPlace = (shadowMatrix * vec4(position + normal * (shadowPixel * 3.0 * smoothstep(0.2, 0.6, flat1)), 1.0)).xyz * 0.5 + 0.5;
    float apart = 0.0256 + 0.0939 * flat1 + 0.7 * flat3 * flat3 * max(normal.y, 0.0);
    // Floors have less bias, or shadows would not touch the feet: on a level surface the difference between two pixels is known.
    shadowPlace.z -= shadowPixel * mix(apart, min(apart, 0.002 + 0.0095 / max(toSun, 0.2)), smoothstep(0.97, 0.995, normal.y));
#endif
#ifdef PRELIT
    prelight();
#endif
    gl_Position = viewProjection * vec4(position, 1.0);
}
