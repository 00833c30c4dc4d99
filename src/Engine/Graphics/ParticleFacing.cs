namespace Engine;

/// <summary>How a particle's picture stands: turned to the camera, lying in the plane of its object's x and z, or upright and turned about its own axis.</summary>
public enum ParticleFacing { Camera, Flat, Upright }
