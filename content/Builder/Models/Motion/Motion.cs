namespace Builder.Models;

/// <summary>A baked animation clip: the joints of all bones in each frame.</summary>
public sealed record Motion(string Name, float Length, Joint[][] Frames);
