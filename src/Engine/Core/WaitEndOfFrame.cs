namespace Engine;

/// <summary>Makes a coroutine wait until this frame is drawn.</summary>
public sealed class WaitEndOfFrame
{
    public static readonly WaitEndOfFrame Instance = new();
}
