/*
 * Lists what Animate does to the object once playing ends.
 */
namespace Engine;

public enum ParticleEnd { Nothing, Deactivate, Destroy }
