using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Identifies the build of the servers, so that an updated game does not connect to old servers that are still running.</summary>
public static class ServerBuild
{
    /// <summary>Returns an id that changes when the servers, the shared library or the content have changed.</summary>
    /// <param name="content">the patch server's folder; the date of its newest file identifies the content, because the builder writes only changed files</param>
    public static string Of(string content)
    {
        var newest = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc);
        return $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{newest.Ticks:x}";
    }
}
