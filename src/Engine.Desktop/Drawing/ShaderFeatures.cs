namespace Engine.Desktop;

/// <summary>
/// Features of the shaders for surfaces. Each value is a define in the shaders, in capitals. Each combination in use has a
/// program of its own, because without a graphics card, a pixel also pays for branches that it does not take.
/// </summary>
[Flags]
enum ShaderFeatures
{
    None = 0,
    Skinned = 1 << 0,
    Sways = 1 << 1,
    Lit = 1 << 2,
    /// <summary>Lit at its vertices, not in each pixel: they are so close on the screen that nobody sees the difference.</summary>
    Prelit = 1 << 3,
    Matt = 1 << 4,
    Shadows = 1 << 5,
    Lamps = 1 << 6,
    Textured = 1 << 7,
    Patchy = 1 << 8,
    Water = 1 << 9,
    Ground = 1 << 10,
    Cliffs = 1 << 11,
    Cover = 1 << 12,
    Outline = 1 << 13,
    /// <summary>Only the depth is drawn.</summary>
    Depth = 1 << 14,
    /// <summary>Temporarily translucent, because it is close to the camera.</summary>
    Faded = 1 << 15,
    /// <summary>Shadows have smooth edges on every surface, which only a graphics card can afford. Near walls always have them.</summary>
    SoftShadows = 1 << 16,
}
