/*
 * Tests EngineNetClient over real TCP sockets against a TcpPeer that plays the server. The
 * constructor binds handlers that note each connection event in _events and each ping time in
 * _pings. These handlers run when the client's Update is called, so Until calls it repeatedly on
 * the test's thread while it waits for a condition. Most tests begin with Connect, which expects
 * _events to be empty and leaves exactly one Connected in it, and then compare the lists exactly.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class EngineNetClientTests : IDisposable
{
    /// <summary>
    /// Failed is bound although no test expects it, so that an unexpected one would upset the exact
    /// comparisons of _events.
    /// </summary>
    const ushort Connected = 100, Failed = 101, Closed = 102, Error = 104, Ping = 1003;

    readonly EngineNetClient _client = new();
    readonly TcpPeer _peer = new();
    readonly List<ushort> _events = [];
    readonly List<long> _pings = [];

    public EngineNetClientTests()
    {
        PacketBuildWrapper.Init(new EnginePacketBuilder());
        Bind<CC_CONNECTED>(Connected);
        Bind<CC_CONNECTED_FAILD>(Failed);
        Bind<CC_CLOSED>(Closed);
        Bind<CC_ERROR>(Error);
        // A message id needs two bindings, the handler and the type to decode into. Ping does not
        // go through Bind because its handler notes the time sent, not the id.
        _client.PacketBind(Ping, message => _pings.Add(((SC_Ping)message).sendTime));
        _client.PacketBind(Ping, typeof(SC_Ping));
    }

    public void Dispose()
    {
        _client.Dispose();
        _peer.Dispose();
    }

    [Fact]
    public async Task A_hundred_thousand_messages_pass_each_way_in_order()
    {
        const int count = 100_000;
        Connect();
        // Both directions run in the background while the test's thread sends and calls Update, so
        // that neither side waits for the other to finish.
        var toClient = Task.Run(() =>
        {
            var frames = new MemoryStream();
            for (var i = 0; i < count; i++)
                frames.Write(TcpPeer.Frame(new SC_Ping { sendTime = i }));
            var random = new Random(7);
            // GetBuffer returns the whole backing array, so the unused end must be cut off.
            var left = frames.GetBuffer().AsSpan(0, (int)frames.Length);
            while (left.Length > 0)
            {
                // About half of the pieces have 1 to 11 bytes and the others up to 19,999. The
                // small ones split headers, the large ones join many frames.
                var cut = Math.Min(left.Length, random.Next(1, random.Next(2) == 0 ? 12 : 20_000));
                _peer.Socket.Send(left[..cut]);
                left = left[cut..];
            }
        }, TestContext.Current.CancellationToken);
        var fromClient = Task.Run(() =>
        {
            using var reader = new FrameReader(_peer.Socket);
            for (var i = 0; i < count; i++)
            {
                var (sequence, ping) = reader.Read<CS_Ping>();
                // The sequence runs from 1 to 65534 and then starts at 1 again: i = 65533 gives
                // 65534 and i = 65534 gives 1. The count of 100,000 is large enough to pass this
                // point.
                Assert.Equal(i % 65534 + 1, sequence);
                Assert.Equal(i, ping.sendTime);
            }
        }, TestContext.Current.CancellationToken);

        for (var i = 0; i < count; i++)
        {
            _client.Send(new CS_Ping { sendTime = i }.Build()!);
            // Takes in arriving pings during the long send loop instead of letting them all pile
            // up.
            if (i % 1000 == 0)
                _client.Update();
        }
        Until(() => _pings.Count == count && toClient.IsCompleted && fromClient.IsCompleted);
        // IsCompleted is also true for a failed task. Awaiting it brings out a failed assertion
        // from the reading side.
        await fromClient;
        Assert.Equal(Enumerable.Range(0, count).Select(i => (long)i), _pings);
    }

    [Fact]
    public void A_message_is_delivered_only_when_its_last_byte_has_arrived()
    {
        Connect();
        var frame = TcpPeer.Frame(new SC_Ping { sendTime = 5 });
        foreach (var part in new[] { frame[..3], frame[3..8], frame[8..] })
        {
            Assert.Empty(_pings);
            _peer.Socket.Send(part);
            Thread.Sleep(10);
            // The 3-byte and 5-byte parts are each followed by an Update, and the check at the top
            // of the next round shows that nothing was delivered. For a longer part Until makes
            // the call.
            if (part.Length < 8)
                _client.Update();
        }
        Until(() => _pings.Count == 1);
    }

    [Fact]
    public void Half_a_message_does_not_reach_the_next_connection()
    {
        Connect();
        _peer.Socket.Send(TcpPeer.Frame(new SC_Ping { sendTime = 1 }).AsSpan(0, 7));
        _peer.Hang();
        Until(() => _events.Contains(Closed));

        // Connect compares the whole list, so the events of the first connection must go.
        _events.Clear();
        Connect();
        _peer.Socket.Send(TcpPeer.Frame(new SC_Ping { sendTime = 2 }));
        Until(() => _pings.Count > 0);
        Assert.Equal([2], _pings);
    }

    /// <summary>
    /// Covers zero, a negative length, and 4,194,305, which is one byte over 4 MiB. The client ends
    /// the connection itself, with Closed and without Error.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(4 * 1024 * 1024 + 1)]
    public void An_invalid_message_length_closes_the_connection(int length)
    {
        Connect();
        _peer.Socket.Send([.. BitConverter.GetBytes(length), .. new byte[100]]);
        Until(() => _events.Contains(Closed));
        Assert.Equal([Connected, Closed], _events);
    }

    [Fact]
    public void A_refused_connection_raises_one_error_and_the_client_can_connect_again()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Read while the listener is active and has its real port. After Stop nothing listens
        // there, so a connection is refused.
        var nobody = (IPEndPoint)listener.LocalEndpoint;
        listener.Stop();

        // True only means that the attempt has begun. The refusal follows as an Error event.
        Assert.True(_client.ConnectServer(nobody));
        Until(() => _events.Count > 0);
        Assert.Equal([Error], _events);
        Assert.NotEqual("", _client.strError);

        _events.Clear();
        Connect();
    }

    [Fact]
    public void A_connection_reset_raises_an_error_and_then_a_close_event()
    {
        Connect();
        _peer.Reset();
        Until(() => _events.Contains(Closed));
        Assert.Equal([Connected, Error, Closed], _events);
        _events.Clear();
        Connect();
    }

    [Fact]
    public void Messages_sent_before_Close_still_arrive()
    {
        Connect();
        // A socket that closes with unread data resets the connection, which would lose the logout message.
        _peer.Socket.Send(new byte[9]);
        for (var i = 0; i < 1000; i++)
            _client.Send(new CS_Ping { sendTime = i }.Build()!);
        _client.Send(new CS_CHANNEL_LOGOUT { loginId = "me" }.Build()!);
        _client.Close();

        Packet? last = null;
        // Read gives null only once the client has closed its side, so the loop takes in
        // everything that was sent before.
        while (_peer.Read() is { } frame)
            last = frame;
        Assert.Equal(1004, last!.type);
        Until(() => _events.Contains(Closed));
        Assert.Equal([Connected, Closed], _events);
    }

    [Fact]
    public void Close_ends_a_connection_whose_server_does_not_read()
    {
        Connect();
        // Twenty of these make about 20 MB, far more than socket buffers usually hold, so Close
        // cannot send everything to a peer that never reads.
        var big = new CS_CHANNEL_LOGOUT { loginId = new string('x', 1_000_000) };
        for (var i = 0; i < 20; i++)
            _client.Send(big.Build()!);
        _client.Close();
        // While the old connection is still closing, a new one is turned down.
        Assert.False(_client.ConnectServer(_peer.EndPoint));
        Until(() => _events.Contains(Closed));
    }

    [Fact]
    public void A_cancelled_connection_attempt_raises_no_events()
    {
        // Connects to a listener with a full queue, because an address without a route may fail at once.
        using Socket busy = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp),
            first = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        busy.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        busy.Listen(0);
        first.Connect(busy.LocalEndPoint!);
        Assert.True(_client.ConnectServer((IPEndPoint)busy.LocalEndPoint!));
        // No Update has run yet, so the attempt is still pending. A late event from it would show
        // up beside the Connected of the next connection.
        _client.Close();
        Connect();
        Assert.Equal([Connected], _events);
    }

    [Fact]
    public void A_failing_message_handler_does_not_stop_the_next_one()
    {
        Connect();
        var failed = new List<ushort>();
        var done = new List<ushort>();
        _client.onFailedAsyncEvent += queued => failed.Add(queued.Type);
        _client.onAsyncEvent += queued => done.Add(queued.Type);
        _client.PacketBind(1071, _ => throw new InvalidOperationException("on purpose"));
        _client.PacketBind(1071, typeof(SC_AutoLogout));
        // One send carries both messages, so the ping is already waiting behind the one whose
        // handler throws. The failed message is reported by onFailedAsyncEvent alone, the ping by
        // onAsyncEvent.
        _peer.Socket.Send([.. TcpPeer.Frame(new SC_AutoLogout()), .. TcpPeer.Frame(new SC_Ping { sendTime = 3 })]);
        Until(() => _pings.Count == 1);
        Assert.Equal([1071], failed);
        Assert.Equal([Ping], done);
    }

    void Bind<T>(ushort type) where T : IPacket
    {
        _client.PacketBind(type, _ => _events.Add(type));
        _client.PacketBind(type, typeof(T));
    }

    void Connect()
    {
        Assert.True(_client.ConnectServer(_peer.EndPoint));
        _ = _peer.Socket;
        Until(() => _events.Count > 0);
        Assert.Equal([Connected], _events);
    }

    /// <summary>
    /// Tests the condition first, so one that already holds returns without an Update. After 60
    /// seconds it fails and tells what has arrived, instead of hanging.
    /// </summary>
    void Until(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 60, $"Events: {string.Join(' ', _events)}, pings: {_pings.Count}");
            _client.Update();
            Thread.Yield();
        }
    }

    /// <summary>Reads message frames through a buffer, so that one read from the socket returns many frames, as on a busy server.</summary>
    sealed class FrameReader(Socket socket) : IDisposable
    {
        /// <summary>
        /// The NetworkStream does not own the socket, so disposing the reader leaves the connection
        /// open.
        /// </summary>
        readonly BufferedStream _stream = new(new NetworkStream(socket), 1 << 16);
        readonly byte[] _buffer = new byte[1024];

        public (ushort Sequence, T Message) Read<T>() where T : IPacket
        {
            _stream.ReadExactly(_buffer, 0, PacketHeader.HEADER_SIZE);
            // The first four bytes hold the length of the frame including its header, so only the
            // rest is read next. The buffer is reused for each frame and limits one to 1024 bytes.
            var length = BitConverter.ToInt32(_buffer);
            _stream.ReadExactly(_buffer, PacketHeader.HEADER_SIZE, length - PacketHeader.HEADER_SIZE);
            var frame = new Packet(_buffer, 0, length);
            return (frame.seq, (T)PacketBuilder.Instance.Deserialize(frame, typeof(T)));
        }

        public void Dispose() => _stream.Dispose();
    }
}
