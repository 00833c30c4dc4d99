using VYRShareLib;

namespace LocalServer;

/// <summary>Someone at the other end of a connection.</summary>
public abstract class ServerClient(ServerConnection connection)
{
    /// <summary>Whether it has signed in.</summary>
    public abstract bool IsKnown { get; }

    public void Send(IPacket message) => connection.Send(PacketBuilder.Instance.Build(message.PacketType, message).array);

    public void Close() => connection.Close();

    /// <summary>Sends a message whose fields all keep their defaults.</summary>
    internal void SendEmpty(ushort type)
    {
        var frame = new Packet();
        frame.MakeHeader(type);
        connection.Send(frame.array);
    }
}
