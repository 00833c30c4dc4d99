using System.Net;
using System.Net.Sockets;

namespace LocalServer;

/// <summary>Accepts connections and serves them in parallel.</summary>
static class Acceptor
{
    /// <summary>Maximum number of open connections. Without a limit, another program could use up the game's socket handles.</summary>
    const int MaxSockets = 200;

    /// <summary>Opens a port that only this machine can reach.</summary>
    /// <param name="preferredPort">the port to try first; 0 for any free port</param>
    public static TcpListener Open(int preferredPort)
    {
        var listener = new TcpListener(IPAddress.Loopback, preferredPort) { ExclusiveAddressUse = true };
        try
        {
            listener.Start();
            return listener;
        }
        catch (SocketException) when (preferredPort != 0)
        {
            listener.Dispose();
            return Open(preferredPort: 0);
        }
    }

    /// <summary>Accepts connections until the listener is closed or fails.</summary>
    public static async Task Run(TcpListener listener, Func<Socket, Task> serve)
    {
        var open = 0;
        try
        {
            while (true)
            {
                var socket = await listener.AcceptSocketAsync().ConfigureAwait(false);
                if (Volatile.Read(ref open) < MaxSockets)
                    _ = Serve(socket);
                else
                    socket.Dispose();
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // Stops accepting connections, because the listener was closed or has failed.
        }

        async Task Serve(Socket socket)
        {
            Interlocked.Increment(ref open);
            try
            {
                using (socket) await serve(socket).ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Decrement(ref open);
            }
        }
    }
}
