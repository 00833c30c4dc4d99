using VYRShareLib;

namespace LocalServer;

/// <summary>Holds back messages to clients until the changes that they report are saved.</summary>
public sealed class Outbox
{
    /// <summary>The queued frames. A null frame closes the connection.</summary>
    readonly Queue<(ServerConnection To, byte[]? Frame)> _waiting = [];
    readonly VYRShareLibSerializer _codec = new();
    readonly Packet _frame = new();

    internal void Add(ServerConnection to, IPacket message)
    {
        _frame.Reset();
        // Reserves room for the header, which is completed after encoding.
        _frame.MakeHeader();
        _frame.position = PacketHeader.HEADER_SIZE;
        _codec.Serialize(_frame.bodyStream, message);
        _frame.MakeHeader(message.PacketType);
        // Queues _frame.array, which returns a copy, so that _frame can be reused.
        _waiting.Enqueue((to, _frame.array));
    }

    internal void AddEnd(ServerConnection to) => _waiting.Enqueue((to, null));

    internal void Deliver()
    {
        while (_waiting.TryDequeue(out var next))
        {
            if (next.Frame is null)
                next.To.Close();
            else
                next.To.Send(next.Frame);
        }
    }

    /// <summary>Drops all queued messages and closes their connections after a failed save.</summary>
    internal void CloseConnections()
    {
        while (_waiting.TryDequeue(out var next))
            next.To.Close();
    }
}
