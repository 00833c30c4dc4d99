using VYRShareLib;

namespace LocalServer;

/// <summary>Mutes a player for a while after too many chat lines in a short time.</summary>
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
    /// <summary>Rare finds to announce when the client reports with <see cref="CS_ContentComplete"/> that it has shown them.</summary>
    internal Dictionary<eContentType, RareFind> UnannouncedFinds { get; } = [];

    internal ChatThrottle ChatThrottle { get; } = new();
}
