using System.Buffers.Binary;
using VYRShareLib;

namespace LocalServer;

/// <summary>A client's connection. Splits the received bytes into frames.</summary>
public abstract class ServerConnection(ServerPort port)
{
    /// <summary>Maximum length of a frame in bytes, far above the longest request.</summary>
    const int MaxFrameLength = 1 << 20;

    byte[] _waiting = new byte[4096];
    int _waitingLength;

    volatile bool _isClosedByServer;
    volatile int _bytesReceived;

    /// <summary>Number of received bytes. Increases only after the complete frames in them are queued.</summary>
    public int BytesReceived => _bytesReceived;

    public int BytesSent { get; protected set; }

    /// <summary>Whether the server has closed the connection. Frames not handled by then are ignored.</summary>
    public bool IsClosedByServer => _isClosedByServer;

    /// <summary>Whether <see cref="End"/> was called. Frames that arrived before can still be handled.</summary>
    protected bool IsClosedByClient { get; private set; }

    public abstract void Send(byte[] frame);

    /// <summary>Closes the connection once all frames are sent, or after a timeout.</summary>
    public void Close()
    {
        if (IsClosedByServer)
            return;
        _isClosedByServer = true;
        if (!IsClosedByClient)
            CloseTransport();
        port.Remove(this);
    }

    protected abstract void CloseTransport();

    /// <summary>Marks the connection as ended, because no more bytes will arrive.</summary>
    public void End()
    {
        IsClosedByClient = true;
        port.Remove(this);
    }

    /// <summary>Splits received bytes into frames, and queues the complete ones.</summary>
    public void Receive(ReadOnlySpan<byte> bytes)
    {
        if (IsClosedByServer)
            return;
        if (_waitingLength + bytes.Length > _waiting.Length)
            Array.Resize(ref _waiting, Math.Max(_waiting.Length * 2, _waitingLength + bytes.Length));
        bytes.CopyTo(_waiting.AsSpan(_waitingLength));
        _waitingLength += bytes.Length;

        var start = 0;
        while (_waitingLength - start >= PacketHeader.HEADER_LENGTH_SIZE)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(_waiting.AsSpan(start));
            if (length is < PacketHeader.HEADER_SIZE or > MaxFrameLength)
            {
                port.Log($"a connection is closed after a frame of {length} bytes");
                Close();
                return;
            }
            if (_waitingLength - start < length)
                break;
            // Queues a copy of the packet's bytes, so that _waiting can be reused.
            port.Enqueue(this, new Packet(_waiting, start, length));
            start += length;
        }
        _waitingLength -= start;
        _waiting.AsSpan(start, _waitingLength).CopyTo(_waiting);
        _bytesReceived += bytes.Length;
    }
}
