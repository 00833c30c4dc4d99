using VYRShareLib;

namespace LocalServer;

/// <summary>Mutes a player for a while after too many lines in a short time.</summary>
sealed class ChatThrottle
{
    readonly Queue<double> _lineTimes = [];
    double _mutedUntil;

    public bool TryAddLine(double now, ConfigConstant limits)
    {
        if (now < _mutedUntil)
            return false;
        while (_lineTimes.TryPeek(out var then) && now - then >= limits.chatLimitTime)
            _lineTimes.Dequeue();
        _lineTimes.Enqueue(now);
        if (_lineTimes.Count <= limits.chatLimitCount)
            return true;
        _mutedUntil = now + limits.chatLimitPenaltyTime;
        return false;
    }
}

public sealed partial class Player
{
    /// <summary>
    /// The latest rare find of each feature, such as pet mixing, that is not announced yet. The announcement waits until the client has shown the result, which it
    /// reports with <see cref="CS_ContentComplete"/>.
    /// </summary>
    internal Dictionary<eContentType, RareFind> UnannouncedFinds { get; } = [];

    internal ChatThrottle ChatThrottle { get; } = new();
}
