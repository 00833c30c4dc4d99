/*
 * Sends and receives the same small ping message many times between the client and a plain socket
 * on this machine, then repeats the sending with two bare sockets as a yardstick. A background
 * task works the far end of each transfer, while the calling thread drives the client. Each timing
 * ends only when all messages have arrived.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using VYRClient;
using VYRShareLib;

/// <summary>Measures messages through the whole network client over loopback, compared with the same bytes through a bare socket.</summary>
static class NetworkBench
{
    /// <summary>
    /// Must stay a multiple of 1000, because the receiving part sends whole blocks of 1000 frames
    /// and waits for exactly this many: 500 blocks, or 25 for a quick run.
    /// </summary>
    static readonly int Count = Bench.Iterations.Of(500_000);

    const int Connected = 100, Closed = 102, Ping = 1003;

    static readonly byte[] Frame = PacketBuilder.Instance.Build(Ping, new SC_Ping { sendTime = 63_000_000_000_000 }).array;

    public static void Run()
    {
        PacketBuildWrapper.Init(new EnginePacketBuilder());
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = new EngineNetClient();
        var received = 0;
        // Each message id is bound twice, once to a handler and once to the type of its body; the
        // connection's own events go through the same bindings.
        client.PacketBind(Connected, _ => { });
        client.PacketBind(Connected, typeof(CC_CONNECTED));
        client.PacketBind(Closed, _ => { });
        client.PacketBind(Ping, _ => received++);
        client.PacketBind(Ping, typeof(SC_Ping));
        client.ConnectServer((IPEndPoint)listener.LocalEndpoint);
        using var peer = listener.AcceptSocket();
        while (!client.IsConnected)
            Thread.Yield();

        var ping = new CS_Ping { sendTime = 63_000_000_000_000 };
        // Joins 1000 frames into one buffer, so that the sending socket needs few calls and the
        // client's side dominates the time.
        var blocks = new byte[Frame.Length * 1000];
        for (var i = 0; i < 1000; i++)
            Frame.CopyTo(blocks, i * Frame.Length);

        // Prints all three rounds; the later ones show the speed once the runtime has optimized
        // the code.
        for (var round = 0; round < 3; round++)
        {
            Measure("send", () =>
            {
                // Reads at the same time as the client sends, since otherwise the socket buffers
                // would fill up.
                var sink = Task.Run(() => Drain(peer, (long)Count * Frame.Length));
                for (var i = 0; i < Count; i++)
                    client.Send(ping.Build()!);
                sink.Wait();
            });
            Measure("receive and dispatch", () =>
            {
                received = 0;
                var source = Task.Run(() => { for (var i = 0; i < Count / 1000; i++) peer.Send(blocks); });
                // The handler that counts has to be reached through the client's update, so this
                // thread keeps calling it until the count is full.
                while (received < Count)
                    client.Update();
                source.Wait();
            });
        }
        BareSocket();
    }

    static void BareSocket()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Without a delay small frames are not held back to be merged.
        using var sender = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        sender.Connect(listener.LocalEndpoint);
        using var peer = listener.AcceptSocket();
        Measure("bare socket, a call for each frame", () =>
        {
            var sink = Task.Run(() => Drain(peer, (long)Count * Frame.Length));
            for (var i = 0; i < Count; i++)
                sender.Send(Frame);
            sink.Wait();
        });
    }

    static void Drain(Socket socket, long bytes)
    {
        var buffer = new byte[1 << 16];
        while (bytes > 0)
            bytes -= socket.Receive(buffer);
    }

    static void Measure(string name, Action run)
    {
        // Counts the allocations of the whole process, because other threads take part. The
        // drain's own 64 KB buffer is included, which over 500,000 messages adds about 0.1 byte to
        // each.
        var before = GC.GetTotalAllocatedBytes(precise: true);
        var watch = Stopwatch.StartNew();
        run();
        var seconds = watch.Elapsed.TotalSeconds;
        var bytes = (GC.GetTotalAllocatedBytes(precise: true) - before) / (double)Count;
        Console.WriteLine($"{name,-36} {Count / seconds,12:N0} messages/s {bytes,8:N1} bytes allocated for each");
    }
}
