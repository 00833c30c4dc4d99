using System.Net;
using System.Net.Sockets;
using System.Text;

namespace LocalServer.Patch;

/// <summary>Serves the built content over HTTP, to this machine only.</summary>
public class PatchServer : IDisposable
{
    const string VersionFile = "VersionInfo.txt";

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

    /// <summary>Answers the requests of a connection until it is closed.</summary>
    async Task Serve(Socket client)
    {
        using var closing = _stop.Token.Register(client.Close);
        try
        {
            client.NoDelay = true;
            using var stream = new NetworkStream(client);
            using var reader = new StreamReader(stream, Encoding.ASCII, detectEncodingFromByteOrderMarks: false, bufferSize: 4096, leaveOpen: true);
            while (await reader.ReadLineAsync(_stop.Token).ConfigureAwait(false) is { } request)
            {
                // Skips the headers.
                while (await reader.ReadLineAsync(_stop.Token).ConfigureAwait(false) is { Length: > 0 }) { }
                await Answer(request.Split(' '), stream).ConfigureAwait(false);
            }
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException or ObjectDisposedException) { }
    }

    async Task Answer(string[] request, Stream to)
    {
        if (request is not ["GET" or "HEAD", var target, ..])
        {
            await SendHead(to, "405 Method Not Allowed", length: 0).ConfigureAwait(false);
            return;
        }
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        if (_folder.Find(path) is not { } file)
        {
            await SendHead(to, "404 Not Found", length: 0).ConfigureAwait(false);
            return;
        }
        using var body = Open(file);
        await Announce(path, to, body.Length, _stop.Token).ConfigureAwait(false);
        if (request[0] == "GET")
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
