using VYRShareLib;

namespace LocalServer;

/// <summary>Mutes for a while whoever says too much in a short time.</summary>
sealed class ChatPace
{
    readonly Queue<double> _said = [];
    double _mutedUntil;

    public bool Allows(double now, ConfigConstant limits)
    {
        if (now < _mutedUntil)
            return false;
        while (_said.TryPeek(out var then) && now - then >= limits.chatLimitTime)
            _said.Dequeue();
        _said.Enqueue(now);
        if (_said.Count <= limits.chatLimitCount)
            return true;
        _mutedUntil = now + limits.chatLimitPenaltyTime;
        return false;
    }
}

public sealed partial class Player
{
    /// <summary>Rare results wait here until their owner has seen them: only then the others hear of them.</summary>
    internal Dictionary<eContentType, (eChatSubType Kind, string Payload, TargetItem? Item)> UntoldLuck { get; } = [];

    internal ChatPace ChatPace { get; } = new();
}
