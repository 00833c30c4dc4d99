using System.Net.Sockets;
using System.Threading.Channels;

namespace LocalServer;

/// <summary>A connection over a socket. Reads and writes on other threads than the server's.</summary>
sealed class TcpConnection(ServerPort port, Socket socket) : ServerConnection(port)
{
    /// <summary>Maximum number of unsent frames. Without it, a slow client could fill the memory.</summary>
    const int MaxQueuedFrames = 10_000;
    static readonly TimeSpan CloseTimeout = TimeSpan.FromSeconds(2);

    readonly Channel<byte[]> _outgoing = Channel.CreateBounded<byte[]>(MaxQueuedFrames);
    readonly CancellationTokenSource _stop = new();

    /// <summary>Reads from the socket until the connection ends.</summary>
    public async Task Run()
    {
        var writing = Write();
        var buffer = new byte[16 * 1024];
        try
        {
            socket.NoDelay = true;
            // Keeps reading after Close(), because unread bytes would reset the connection.
            while (true)
            {
                var length = await socket.ReceiveAsync(buffer, SocketFlags.None, _stop.Token);
                if (length == 0)
                    break;
                Receive(buffer.AsSpan(0, length));
            }
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException)
        {
            // Stops reading, because the client has disconnected or was too slow.
        }
        End();
        _outgoing.Writer.TryComplete();
        await writing;
    }

    public override void Send(byte[] frame)
    {
        BytesSent += frame.Length;
        if (!IsClosedByServer && !_outgoing.Writer.TryWrite(frame))
            _stop.Cancel();
    }

    protected override void CloseTransport()
    {
        _outgoing.Writer.TryComplete();
        _stop.CancelAfter(CloseTimeout);
    }

    async Task Write()
    {
        try
        {
            await foreach (var frame in _outgoing.Reader.ReadAllAsync(_stop.Token))
            {
                var unsent = frame.AsMemory();
                while (unsent.Length > 0)
                {
                    var sent = await socket.SendAsync(unsent, SocketFlags.None, _stop.Token);
                    unsent = unsent[sent..];
                }
            }
            socket.Shutdown(SocketShutdown.Send);
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            // Nothing to do here: Run() handles the end of the connection.
        }
    }
}
