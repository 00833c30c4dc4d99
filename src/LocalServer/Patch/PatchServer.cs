using System.Net;
using System.Net.Sockets;
using System.Text;

namespace LocalServer.Patch;

/// <summary>Serves the built content over HTTP, to this machine only.</summary>
public class PatchServer : IDisposable
{
    const string VersionFile = "VersionInfo.txt";

    /// <summary>Maximum length of a request in bytes. Without it, an endless request would fill the memory.</summary>
    const int MaxRequestLength = 8192;

    readonly TcpListener _listener;
    readonly CancellationTokenSource _stop = new();
    readonly PatchFolder _folder;

    /// <param name="folder">the folder data/patch, which the content builder writes</param>
    /// <param name="port">the preferred port, 0 for any</param>
    public PatchServer(string folder, int port = 0)
    {
        _folder = new PatchFolder(folder);
        _listener = Acceptor.Open(port);
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _ = Task.Run(() => Acceptor.Run(_listener, Serve));
    }

    public int Port { get; }
    public string Address => $"http://127.0.0.1:{Port}";

    /// <summary>The login server's address in the version file.</summary>
    public string LoginServer { get; set; } = "127.0.0.1";
    public int LoginServerPort { get; set; } = 30001;

    public void Dispose()
    {
        _stop.Cancel();
        _listener.Stop();
        GC.SuppressFinalize(this);
    }

    /// <summary>Sends the HTTP headers for a file of the given length.</summary>
    protected virtual Task Announce(string path, Stream to, long length, CancellationToken stop) => SendHead(to, "200 OK", length);

    /// <summary>Sends a file's content after its headers.</summary>
    protected virtual Task SendBody(string path, Stream body, Stream to, CancellationToken stop) => body.CopyToAsync(to, stop);

    /// <summary>Answers the requests of a connection, in the order of arrival, until it is closed.</summary>
    async Task Serve(Socket client)
    {
        using var closing = _stop.Token.Register(client.Close);
        try
        {
            client.NoDelay = true;
            using var stream = new NetworkStream(client);
            using var buffered = new BufferedStream(stream);
            while (await ReadRequest(buffered).ConfigureAwait(false) is { } request)
            {
                if (request.Split() is not [("GET" or "HEAD") and var method, var target, ..])
                {
                    await SendHead(stream, "405 Method Not Allowed", length: 0).ConfigureAwait(false);
                    // Closes the connection, because the body that follows would be read as more requests. Web pages can send one of any length.
                    return;
                }
                await Answer(method, target, stream).ConfigureAwait(false);
            }
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException or ObjectDisposedException) { }
    }

    /// <summary>Reads a request up to the empty line after its headers. Null if the connection ends before that line, or if the request is too long.</summary>
    async Task<string?> ReadRequest(BufferedStream from)
    {
        var request = new byte[MaxRequestLength];
        for (var length = 1; length <= request.Length; length++)
        {
            // Reads single bytes, because the next request may already follow.
            var count = await from.ReadAsync(request.AsMemory(length - 1, 1), _stop.Token).ConfigureAwait(false);
            if (count == 0)
                return null;
            if (request.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
                return Encoding.ASCII.GetString(request, 0, length);
        }
        return null;
    }

    async Task Answer(string method, string target, Stream to)
    {
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        if (_folder.Find(path) is not { } file)
        {
            await SendHead(to, "404 Not Found", length: 0).ConfigureAwait(false);
            return;
        }
        using var body = Open(file);
        await Announce(path, to, body.Length, _stop.Token).ConfigureAwait(false);
        if (method == "GET")
            await SendBody(path, body, to, _stop.Token).ConfigureAwait(false);
    }

    /// <summary>Opens a file. In the version file, replaces the builder's placeholders by the servers' addresses.</summary>
    Stream Open(string file)
    {
        if (Path.GetFileName(file) != VersionFile)
            return File.OpenRead(file);
        var text = File.ReadAllText(file).Replace("{PatchServer}", Address).Replace("{LoginServer}", LoginServer).Replace("{LoginServerPort}", $"{LoginServerPort}");
        return new MemoryStream(Encoding.UTF8.GetBytes(text));
    }

    Task SendHead(Stream to, string status, long length) =>
        to.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {length}\r\n\r\n"), _stop.Token).AsTask();
}
