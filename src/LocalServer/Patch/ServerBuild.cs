using System.Net;
using System.Net.Sockets;
using System.Text;
using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Tells two versions of the servers apart. After an update a game must not join the servers of an old one that is still open.</summary>
public static class ServerBuild
{
    internal const string Path = "/build";

    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    /// <summary>Changes with each build of the servers' code, the shared rules or the content.</summary>
    /// <param name="content">the folder that the patch server hands out</param>
    public static string Of(string content) =>
        $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{File.GetLastWriteTimeUtc(System.IO.Path.Combine(content, PatchServer.VersionFile)).Ticks:x}";

    /// <summary>What the servers on this machine's port are. None when nobody listens there, and empty when they do not say.</summary>
    public static string? Ask(int port)
    {
        try
        {
            using var client = new TcpClient { SendTimeout = (int)LongestWait.TotalMilliseconds, ReceiveTimeout = (int)LongestWait.TotalMilliseconds };
            client.Connect(IPAddress.Loopback, port);
            using var stream = client.GetStream();
            stream.Write(Encoding.ASCII.GetBytes($"GET {Path} HTTP/1.1\r\nConnection: close\r\n\r\n"));
            using var reader = new StreamReader(stream, Encoding.ASCII);
            if (reader.ReadLine() is not { } status || !status.Contains(" 200 ", StringComparison.Ordinal)) return "";
            while (reader.ReadLine() is { Length: > 0 }) { }
            return reader.ReadLine() ?? "";
        }
        catch (SocketException) { return null; }
        catch (IOException) { return ""; }
    }
}
