namespace VYRClient;

/// <summary>The session of the game's client. Each completed send returns the oldest sent packet to the pool.</summary>
public class AsyncTcpSessionWrapper : AsyncTcpSession
{
    protected override void OnSendCompleted()
    {
        base.OnSendCompleted();
        EnginePacketBuilder.ReuseOldestSent();
    }
}
