using VYRShareLib;

namespace VYRClient;

/// <summary>Encodes messages into pooled packets, and blocks repeated requests while the first awaits its reply.</summary>
public class EnginePacketBuilder : iPacketBuilder
{
    /// <summary>The number of later packets that must be sent before a sent packet is reused.</summary>
    const int WaitingPackets = 10;

    static readonly HashSet<ushort> lockPacketList = [];
    static readonly Lock lock_lockPacket = new();
    static readonly EngineObjectPool<Packet> packetPool = new(0, onPush: packet => packet.OnReset());
    static readonly EngineObjectPool<Packet> packetWaitingPool = new(WaitingPackets, onPush: packet => packet.OnReset());
    static readonly Lock lock_NetPacket = new();
    static volatile int lockPacketCount;

    readonly VYRShareLibSerializer _model = new();

    /// <summary>Number of request types that are locked, usually until a reply arrives.</summary>
    public static int LockPacketCount => lockPacketCount;

    /// <summary>Encodes a message and sets its PacketLock, if any. Returns null if that lock is already set.</summary>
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
            // Releases the lock, because the request is not sent, and no reply will release it.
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

    /// <summary>Serializes an object into a new array. Overwrites <paramref name="stream"/>, which serves as a buffer.</summary>
    [PublicAPI]
    public byte[] DataBuild<T>(T item, ByteStream stream) where T : class
    {
        stream.Length = 0;
        _model.Serialize(stream, item);
        return stream.Written.ToArray();
    }

    [PublicAPI]
    public T DataDeserialize<T>(byte[] data, ByteStream stream) where T : class
    {
        stream.Length = 0;
        stream.Write(data);
        return (T)_model.Deserialize(stream.Written, typeof(T));
    }

    /// <summary>Keeps a packet's bytes from being reused before they are sent.</summary>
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
