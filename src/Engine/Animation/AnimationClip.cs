using System.Numerics;

namespace Engine;

/// <summary>A movement of named nodes. Keys stand at a fixed rate, so that any moment is found at once.</summary>
public sealed class AnimationClip(string name, float length, bool loops, ClipTrack[] tracks, ClipEvent[]? events = null) : Asset
{
    public const float Rate = 30;

    public override string Name { get; set; } = name;
    /// <summary>Seconds.</summary>
    public float Length { get; } = length;
    public bool Loops { get; } = loops;
    public ClipTrack[] Tracks { get; } = tracks;
    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; } = events ?? [];

    /// <summary>How many keys a track of this length has.</summary>
    public static int KeyCount(float length) => Math.Max(1, (int)MathF.Ceiling(length * Rate - 0.001f) + 1);
}

/// <summary>The movement of one node. A list holds one key for each step, one for all, or is missing when the clip leaves that part alone.</summary>
public sealed class ClipTrack(string node, Vector3[]? positions, Quaternion[]? rotations, Vector3[]? scales)
{
    /// <summary>The node's name, or its path below the object that plays the clip; empty for that object itself.</summary>
    public string Node { get; } = node;
    public Vector3[]? Positions { get; } = positions;
    public Quaternion[]? Rotations { get; } = rotations;
    public Vector3[]? Scales { get; } = scales;
}

/// <summary>Tells the components beside the player of the clip that a moment has come.</summary>
public readonly record struct ClipEvent(float Time, string Name, string Argument);

public interface IClipEvents
{
    void OnClipEvent(string name, string argument);
}
