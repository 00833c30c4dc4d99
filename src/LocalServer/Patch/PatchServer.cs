using System.Net;
using System.Net.Sockets;
using System.Text;

namespace LocalServer.Patch;

/// <summary>Hands out the built content over HTTP, to this machine only.</summary>
public class PatchServer : IDisposable
{
    const string VersionFile = "VersionInfo.txt";

    readonly TcpListener _listener;
    readonly CancellationTokenSource _stop = new();
    readonly PatchFolder _folder;

    /// <param name="folder">what the content builder wrote, artifacts/data/patch</param>
    /// <param name="port">the one it wishes for, 0 for any</param>
    public PatchServer(string folder, int port = 0)
    {
        _folder = new PatchFolder(folder);
        _listener = Acceptor.Open(port);
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _ = Task.Run(() => Acceptor.Run(_listener, Serve));
    }

    public int Port { get; }
    public string Address => $"http://127.0.0.1:{Port}";

    /// <summary>What the version file says about the login server.</summary>
    public string LoginServer { get; set; } = "127.0.0.1";
    public int LoginServerPort { get; set; } = 30001;

    public void Dispose()
    {
        _stop.Cancel();
        _listener.Stop();
        GC.SuppressFinalize(this);
    }

    /// <summary>Answers that a file is there, and how long it is.</summary>
    protected virtual Task Announce(string path, Stream to, long length, CancellationToken stop) => SendHead(to, "200 OK", length);

    /// <summary>Sends a file's bytes behind the headers that have announced them.</summary>
    protected virtual Task SendBody(string path, Stream body, Stream to, CancellationToken stop) => body.CopyToAsync(to, stop);

    /// <summary>Answers one request after the other until the client closes.</summary>
    async Task Serve(Socket client)
    {
        using var closing = _stop.Token.Register(client.Close);
        try
        {
            client.NoDelay = true;
            using var stream = new NetworkStream(client);
            using var reader = new StreamReader(stream, Encoding.ASCII, false, 4096, leaveOpen: true);
            while (await reader.ReadLineAsync(_stop.Token).ConfigureAwait(false) is { } request)
            {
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
            await SendHead(to, "405 Method Not Allowed", 0).ConfigureAwait(false);
            return;
        }
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        if (_folder.Find(path) is not { } file)
        {
            await SendHead(to, "404 Not Found", 0).ConfigureAwait(false);
            return;
        }
        using var body = Open(file);
        await Announce(path, to, body.Length, _stop.Token).ConfigureAwait(false);
        if (request[0] == "GET")
            await SendBody(path, body, to, _stop.Token).ConfigureAwait(false);
    }

    /// <summary>The version file names this server where the builder has left the places open.</summary>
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
