using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Identifies the servers' build. An updated game must not connect to old servers.</summary>
public static class ServerBuild
{
    /// <summary>Returns an id that changes with the servers, the shared library or the content.</summary>
    /// <param name="content">the patch server's folder</param>
    public static string Of(string content)
    {
        // The newest date identifies the content: the builder writes only changed files.
        var newest = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc);
        return $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{newest.Ticks:x}";
    }
}
