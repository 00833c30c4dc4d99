using VYRShareLib;

namespace LocalServer;

/// <summary>The servers' log. Unreadable messages and invalid session keys of clients are logged with <see cref="Info"/>, not <see cref="Error"/>.</summary>
public sealed class ServerLog
{
    public Action<string> Info { get; set; } = VYRLog.Info;
    public Action<string> Error { get; set; } = VYRLog.Error;
}
