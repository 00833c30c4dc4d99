namespace VYRClient;

/// <summary>The session of the game's client: a frame that is out brings the oldest waiting packet back into use.</summary>
public class AsyncTcpSessionWrapper : AsyncTcpSession
{
    protected override void OnSendCompleted()
    {
        base.OnSendCompleted();
        EnginePacketBuilder.ReuseOldestSent();
    }
}
