namespace Engine;

/// <summary>A particle's orientation: towards the camera, flat in the plane of its object's x and z, or upright and rotated about its own axis.</summary>
public enum ParticleFacing { Camera, Flat, Upright }
