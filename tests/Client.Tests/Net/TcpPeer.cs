/*
 * Listens on a loopback port, accepts the client when Socket is first used, and reads or builds
 * whole frames.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using VYRShareLib;

namespace ClientTests;

/// <summary>The server's end of a real TCP connection, in this process.</summary>
sealed class TcpPeer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which EndPoint then reports.
    /// </summary>
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    Socket? _socket;

    public TcpPeer() => _listener.Start();

    public IPEndPoint EndPoint => (IPEndPoint)_listener.LocalEndpoint;

    /// <summary>
    /// Blocks until a client connects. After Hang has cleared the field, the next use accepts the
    /// next connection.
    /// </summary>
    public Socket Socket => _socket ??= _listener.AcceptSocket();

    /// <summary>Reads a whole frame; null if the client has closed the connection.</summary>
    public Packet? Read()
    {
        var header = new byte[PacketHeader.HEADER_SIZE];
        if (!Fill(header))
            return null;
        // The header starts with the length of the whole frame, header included.
        var frame = new byte[BinaryPrimitives.ReadInt32LittleEndian(header)];
        header.CopyTo(frame, 0);
        return Fill(frame.AsSpan(header.Length)) ? new Packet(frame, 0, frame.Length) : null;
    }

    /// <summary>Ends the connection as a crash does.</summary>
    public void Reset()
    {
        // A linger time of zero makes the close send a reset instead of an orderly end.
        Socket.LingerState = new LingerOption(enable: true, 0);
        Hang();
    }

    public void Hang()
    {
        Socket.Dispose();
        _socket = null;
    }

    public void Dispose()
    {
        _socket?.Dispose();
        _listener.Stop();
    }

    public static byte[] Frame<T>(T message) where T : IPacket => PacketBuilder.Instance.Build(message.PacketType, message).array;

    bool Fill(Span<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            // One receive may return just a part; zero means that the client has closed.
            var read = Socket.Receive(bytes);
            if (read == 0)
                return false;
            bytes = bytes[read..];
        }
        return true;
    }
}
