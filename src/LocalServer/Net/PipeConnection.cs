namespace LocalServer;

/// <summary>A connection to a client in the same process, without a socket.</summary>
sealed class PipeConnection(ServerPort port, Action<byte[]> toClient, Action closed) : ServerConnection(port)
{
    public override void Send(byte[] frame)
    {
        BytesSent += frame.Length;
        if (!IsClosedByServer && !IsClosedByClient)
            toClient(frame);
    }

    protected override void CloseTransport() => closed();
}
