namespace Engine;

/// <summary>An animation of named nodes. Keys have a fixed rate, so that a key's index follows from its time.</summary>
public sealed class AnimationClip(string name, float length, bool loops, ClipTrack[] tracks, ClipEvent[]? events = null) : Asset
{
    public const float Rate = 30;

    public override string Name { get; set; } = name;
    /// <summary>Seconds.</summary>
    public float Length { get; } = length;
    public bool Loops { get; } = loops;
    public ClipTrack[] Tracks { get; } = tracks;
    /// <summary>Sorted by time.</summary>
    public ClipEvent[] Events { get; } = events ?? [];

    /// <summary>Returns the number of keys of a track that lasts <paramref name="length"/> seconds.</summary>
    public static int KeyCount(float length) => Math.Max(1, (int)MathF.Ceiling(length * Rate - 0.001f) + 1);
}
