namespace Engine;

/// <summary>Anything a routine can wait for until it is done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>Seconds of game time; never less than one frame. Holds no progress, so that routines can share it.</summary>
public sealed class WaitSeconds(float seconds)
{
    public float Seconds { get; } = seconds;
}

/// <summary>Until this frame is drawn.</summary>
public sealed class WaitEndOfFrame
{
    public static readonly WaitEndOfFrame Instance = new();
}
