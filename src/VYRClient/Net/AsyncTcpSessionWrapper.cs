namespace VYRClient;

/// <summary>The game client's TCP session. Returns sent packets to the pool.</summary>
public class AsyncTcpSessionWrapper : AsyncTcpSession
{
    protected override void OnSendCompleted()
    {
        base.OnSendCompleted();
        EnginePacketBuilder.ReuseOldestSent();
    }
}
