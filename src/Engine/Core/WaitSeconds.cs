namespace Engine;

/// <summary>Makes a coroutine wait for seconds of game time, at least one frame. Holds no progress, so that coroutines can share it.</summary>
public sealed class WaitSeconds(float seconds)
{
    public float Seconds { get; } = seconds;
}
