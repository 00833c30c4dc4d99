/*
 * Swaps the library's three overrides and two clock functions on construction and puts the
 * previous ones back on disposal, so nested scopes must be disposed in reverse order.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Makes VYRShareLib use the servers' tables and clock, not the client's, until the scope is disposed.</summary>
readonly struct RuleScope : IDisposable
{
    readonly (DataManager?, PathFindManager?, ThreadSafeRandom?, Func<float>, Func<long>) _before;

    public RuleScope(LocalServers servers)
    {
        // Has to run before Use, which overwrites these same values.
        _before = (DataManager.ThreadOverride, PathFindManager.ThreadOverride, ThreadSafeRandom.ThreadOverride, RuleClock.Seconds, RuleClock.Milliseconds);
        // Takes Registry rather than All, so entering a scope does not wait for the tables to
        // load.
        Use((ServerTables.Registry, ServerTables.Paths, servers.Random, servers.Clock.RuleSeconds, servers.Clock.RuleMilliseconds));
    }

    public void Dispose() => Use(_before);

    static void Use((DataManager?, PathFindManager?, ThreadSafeRandom?, Func<float>, Func<long>) rules) =>
        (DataManager.ThreadOverride, PathFindManager.ThreadOverride, ThreadSafeRandom.ThreadOverride, RuleClock.Seconds, RuleClock.Milliseconds) = rules;
}
