namespace Builder.Models;

/// <summary>A baked animation clip: for each frame, the transform of each bone relative to its parent.</summary>
public sealed record Motion(string Name, float Length, Joint[][] Frames);
