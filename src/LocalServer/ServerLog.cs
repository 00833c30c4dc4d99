using VYRShareLib;

namespace LocalServer;

/// <summary>Where the servers write what they do. Errors are the servers' own mistakes, never a client's.</summary>
public sealed class ServerLog
{
    public Action<string> Info { get; set; } = VYRLog.Info;
    public Action<string> Error { get; set; } = VYRLog.Error;
}
