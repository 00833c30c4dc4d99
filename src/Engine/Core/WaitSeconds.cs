namespace Engine;

/// <summary>Seconds of game time; never less than one frame. Holds no progress, so that coroutines can share it.</summary>
public sealed class WaitSeconds(float seconds)
{
    public float Seconds { get; } = seconds;
}
