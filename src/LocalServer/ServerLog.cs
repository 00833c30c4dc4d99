using VYRShareLib;

namespace LocalServer;

/// <summary>The servers' log. <see cref="Error"/> is for their own faults, never for a client's.</summary>
public sealed class ServerLog
{
    public Action<string> Info { get; set; } = VYRLog.Info;
    public Action<string> Error { get; set; } = VYRLog.Error;
}
