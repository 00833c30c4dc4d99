/*
 * Selects how RandomStart picks a new particle's place and direction.
 */
namespace Engine;

public enum ParticleShape { Point, Cone, Ball, Disc, Box, Ring }
