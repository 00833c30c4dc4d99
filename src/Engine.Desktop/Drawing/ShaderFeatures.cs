namespace Engine.Desktop;

/// <summary>
/// What the shaders of a surface must do for it; each is a word in them. There is a program for each mix that comes up,
/// since without a graphics card a pixel pays also for the branches that it does not take.
/// </summary>
[Flags]
enum ShaderFeatures
{
    None = 0,
    Skinned = 1 << 0,
    Sways = 1 << 1,
    Lit = 1 << 2,
    /// <summary>Lit at its vertices: they lie so close on the screen that nobody sees the difference.</summary>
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
    /// <summary>What stands behind it shows through.</summary>
    Faded = 1 << 15,
    /// <summary>The edges of the shadows on it are drawn as finely as a graphics card can.</summary>
    SoftShadows = 1 << 16,
}
