/*
 * Checks that SystemProxy sends loopback addresses, given as IPv4, name or IPv6, directly and
 * passes others to the wrapped proxy. A direct address must also get null from GetProxy, not only
 * true from IsBypassed.
 */
using System.Net;
using Engine;

namespace EngineTests;

public sealed class SystemProxyTests
{
    [Theory]
    [InlineData("http://127.0.0.1:30003/VersionInfo.txt", true)]
    [InlineData("http://localhost:30003/", true)]
    [InlineData("http://[::1]:30003/", true)]
    [InlineData("http://patch.example.org/", false)]
    public void Requests_to_local_servers_bypass_the_proxy(string address, bool isDirect)
    {
        var system = new WebProxy("http://10.0.0.1:3128");
        var proxy = new SystemProxy(system);
        Assert.Equal(isDirect, proxy.IsBypassed(new(address)));
        Assert.Equal(isDirect ? null : system.Address, proxy.GetProxy(new(address)));
    }
}
