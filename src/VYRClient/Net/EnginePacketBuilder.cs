using VYRShareLib;

namespace VYRClient;

/// <summary>
/// Builds the client's frames in pooled packets and holds the request locks: a request that locks is not built again
/// before its reply came.
/// </summary>
public class EnginePacketBuilder : iPacketBuilder
{
    /// <summary>A sent packet rests behind this many others before it is used again.</summary>
    const int WaitingPackets = 10;

    static readonly HashSet<ushort> lockPacketList = [];
    static readonly Lock lock_lockPacket = new();
    static readonly EngineObjectPool<Packet> packetPool = new(0, onPush: packet => packet.OnReset());
    static readonly EngineObjectPool<Packet> packetWaitingPool = new(WaitingPackets, onPush: packet => packet.OnReset());
    static readonly Lock lock_NetPacket = new();
    static volatile int lockPacketCount;

    readonly VYRShareLibSerializer _model = new();

    /// <summary>How many requests wait for the reply that frees them.</summary>
    public static int LockPacketCount => lockPacketCount;

    public Packet? Build<T>(ushort i_type, T item) where T : IPacket
    {
        var locks = item.PacketLock;
        if (locks != 0)
        {
            var isLocked = TryLock(locks);
            if (!isLocked)
                return null;
        }
        try
        {
            Packet packet;
            lock (lock_NetPacket)
                packet = packetPool.Pop();
            packet.Reset();
            packet.position = PacketHeader.HEADER_SIZE;
            _model.Serialize(packet.bodyStream, item);
            packet.MakeHeader(i_type);
            return packet;
        }
        catch
        {
            Release(locks);
            throw;
        }
    }

    public IPacket Deserialize(Packet p, Type type)
    {
        var message = (IPacket)_model.Deserialize(p.body, type);
        Release(message.PacketRelease);
        return message;
    }

    public void ReleaseAllPacketlock()
    {
        lock (lock_lockPacket)
        {
            lockPacketList.Clear();
            lockPacketCount = 0;
        }
    }

    /// <summary>Encodes a record in a stream of the caller's.</summary>
    public byte[] DataBuild<T>(T item, ByteStream stream) where T : class
    {
        stream.Length = 0;
        _model.Serialize(stream, item);
        return stream.Written.ToArray();
    }

    public T DataDeserialize<T>(byte[] data, ByteStream stream) where T : class
    {
        stream.Length = 0;
        stream.Write(data);
        return (T)_model.Deserialize(stream.Written, typeof(T));
    }

    /// <summary>Takes over a packet that was given to the connection. Its bytes stay until the send has surely ended.</summary>
    public static void KeepSent(Packet packet)
    {
        lock (lock_NetPacket)
            packetWaitingPool.Push(packet);
    }

    public static void ReuseOldestSent()
    {
        lock (lock_NetPacket)
            packetPool.Push(packetWaitingPool.Pop());
    }

    static bool TryLock(ushort id)
    {
        lock (lock_lockPacket)
        {
            var isFree = lockPacketList.Add(id);
            lockPacketCount = lockPacketList.Count;
            return isFree;
        }
    }

    static void Release(ushort id)
    {
        if (id == 0)
            return;
        lock (lock_lockPacket)
        {
            lockPacketList.Remove(id);
            lockPacketCount = lockPacketList.Count;
        }
    }
}
