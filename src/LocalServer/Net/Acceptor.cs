using System.Net;
using System.Net.Sockets;

namespace LocalServer;

/// <summary>Accepts connections and serves them in parallel.</summary>
static class Acceptor
{
    /// <summary>Maximum number of open connections. Without a limit, another program could use up the game's socket handles.</summary>
    const int MaxSockets = 200;

    /// <summary>Pause after an error. Without it, a lasting error would keep a core busy.</summary>
    static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(0.1);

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

    /// <summary>Accepts connections until the listener is closed.</summary>
    public static async Task Run(TcpListener listener, Func<Socket, Task> serve)
    {
        var open = 0;
        try
        {
            while (true)
            {
                var socket = await Accept(listener).ConfigureAwait(false);
                if (Volatile.Read(ref open) < MaxSockets)
                    _ = Serve(socket);
                else
                    socket.Dispose();
            }
        }
        catch (InvalidOperationException)
        {
            // Stops accepting connections, because the listener was closed.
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

    /// <summary>Accepts the next connection. Tries again after an error, for example while the system has no free socket handles.</summary>
    /// <exception cref="InvalidOperationException">The listener is closed.</exception>
    static async Task<Socket> Accept(TcpListener listener)
    {
        while (true)
        {
            try { return await listener.AcceptSocketAsync().ConfigureAwait(false); }
            catch (SocketException) { await Task.Delay(RetryDelay).ConfigureAwait(false); }
        }
    }
}
