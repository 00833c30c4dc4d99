using System.Net;
using System.Net.Sockets;

namespace LocalServer;

/// <summary>Serves whoever connects, each beside the others.</summary>
static class Acceptor
{
    /// <summary>A game needs a few. Without a limit any program of this machine could leave the game without handles.</summary>
    const int MaxSockets = 200;

    /// <summary>Opens a port for this machine only.</summary>
    /// <param name="preferredPort">Any free one takes its place where another program has it, or the system keeps it; 0 wishes for none.</param>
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

    /// <summary>Goes on until the listener is closed.</summary>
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
            // The port is closed.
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
