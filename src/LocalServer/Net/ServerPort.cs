using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;
using VYRShareLib;

namespace LocalServer;

/// <summary>Accepts a server's clients, and queues their messages until the server takes them.</summary>
public sealed class ServerPort(int number, ServerLog log) : IDisposable
{
    readonly ConcurrentQueue<(ServerConnection, Packet?)> _arrived = new();
    readonly ConcurrentDictionary<ServerConnection, bool> _open = new();
    TcpListener? _listener;

    /// <summary>The preferred port number; after <see cref="Listen"/>, the actual one.</summary>
    public int Number { get; private set; } = number;

    public bool HasConnections => !_open.IsEmpty;
    public IEnumerable<ServerConnection> Connections => _open.Keys;

    /// <summary>Starts to accept connections, from this machine only.</summary>
    public void Listen()
    {
        _listener = Acceptor.Open(Number);
        Number = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _ = Acceptor.Run(_listener, socket =>
        {
            var connection = new TcpConnection(this, socket);
            Add(connection);
            return connection.Run();
        });
    }

    /// <summary>Opens a connection to a client in the same process, without a socket.</summary>
    /// <param name="toClient">receives each frame that the server sends</param>
    /// <param name="closed">runs once if the server closes the connection before the client does</param>
    public ServerConnection Connect(Action<byte[]> toClient, Action closed) => Add(new PipeConnection(this, toClient, closed));

    /// <summary>Takes the next frame from the queue. A null frame means that the connection has ended.</summary>
    public bool TryTake([NotNullWhen(true)] out ServerConnection? connection, out Packet? frame)
    {
        var found = _arrived.TryDequeue(out var next);
        (connection, frame) = next;
        return found;
    }

    public void Dispose()
    {
        _listener?.Dispose();
        foreach (var connection in _open.Keys)
            connection.Close();
    }

    internal void Enqueue(ServerConnection connection, Packet frame) => _arrived.Enqueue((connection, frame));

    internal void Remove(ServerConnection connection)
    {
        if (_open.TryRemove(connection, out _))
            _arrived.Enqueue((connection, null));
    }

    internal void Log(string text) => log.Info($"Port {Number}: {text}");

    ServerConnection Add(ServerConnection connection)
    {
        _open[connection] = true;
        return connection;
    }
}
