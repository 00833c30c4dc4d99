using System.Net.Sockets;
using System.Text;
using LocalServer.Patch;

namespace ClientTests;

/// <summary>Raw requests to the patch server. <see cref="PatchFlowTests"/> downloads from it with the real client.</summary>
public sealed class PatchServerTests : IDisposable
{
    const string Found = "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\n", NotFound = "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";

    readonly string _folder = Directory.CreateTempSubdirectory("patch-server-").FullName;
    readonly PatchServer _server;
    readonly TcpClient _client;

    public PatchServerTests()
    {
        File.WriteAllText(Path.Combine(_folder, "film"), "film");
        _server = new PatchServer(_folder);
        _client = new TcpClient("127.0.0.1", _server.Port) { ReceiveTimeout = 60_000 };
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Requests_may_arrive_in_pieces_or_several_at_once()
    {
        Send("GET /film HTTP/1.1\r\nHost: 127.0.0.1\r\n\r\nHEAD /fi");
        Expect(Found + "film");
        Send("lm HTTP/1.1\r\n\r");
        Send("\nGET /none HTTP/1.1\r\n\r\nGET /film HTTP/1.1\r\n\r\n");
        Expect(Found + NotFound + Found + "film");
    }

    /// <summary>The server reads no bodies, because any web page could send one of any length.</summary>
    [Fact]
    public void A_request_with_a_body_closes_the_connection()
    {
        Send("POST / HTTP/1.1\r\nContent-Length: 1000000000\r\n\r\n");
        Expect("HTTP/1.1 405 Method Not Allowed\r\nContent-Length: 0\r\n\r\n");
        ExpectEnd();
    }

    [Theory]
    [InlineData("x")]
    [InlineData("x:\r\n")]
    public void An_endless_request_closes_the_connection(string repeated)
    {
        Send(string.Concat(Enumerable.Repeat(repeated, 8192 / repeated.Length)));
        ExpectEnd();
    }

    void Send(string text) => _client.GetStream().Write(Encoding.ASCII.GetBytes(text));

    void Expect(string reply)
    {
        var received = new byte[reply.Length];
        _client.GetStream().ReadExactly(received);
        Assert.Equal(reply, Encoding.ASCII.GetString(received));
    }

    void ExpectEnd() => Assert.Equal(-1, _client.GetStream().ReadByte());
}
