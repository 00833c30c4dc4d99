using System.Net;

namespace Engine;

/// <summary>The system's proxy, bypassed for servers on this machine, which the proxy cannot reach.</summary>
public sealed class SystemProxy(IWebProxy system) : IWebProxy
{
    public ICredentials? Credentials { get => system.Credentials; set => system.Credentials = value; }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
