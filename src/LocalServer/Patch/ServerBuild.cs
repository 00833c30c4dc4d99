using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Identifies the servers' build. After an update a game must not join servers of the old build that still run.</summary>
public static class ServerBuild
{
    /// <summary>Returns an id that changes with each build of the servers, the shared library or the content.</summary>
    /// <param name="content">the patch server's folder; its newest file's date identifies the content, because the builder writes only files that have changed</param>
    public static string Of(string content)
    {
        var newest = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc);
        return $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{newest.Ticks:x}";
    }
}
