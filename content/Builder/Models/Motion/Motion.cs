namespace Builder.Models;

/// <summary>A baked movement: for each frame every bone against its parent.</summary>
public sealed record Motion(string Name, float Length, Joint[][] Frames);
