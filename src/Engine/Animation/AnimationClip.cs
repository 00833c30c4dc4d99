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
