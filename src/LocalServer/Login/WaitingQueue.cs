/*
 * Makes a login wait for a time fixed on joining. Join stores the group and end time on the
 * client, and Step, called repeatedly, admits clients whose time is up. WaitsFor is the shared
 * state: null means not queued, so cancelling only clears it.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The login queue of a full server group, with simulated accounts ahead of the client.</summary>
static class WaitingQueue
{
    public static void Register(LoginServer server)
    {
        server.On<CS_WaittingInfo, SC_WaittingInfo>(DescribeQueue);
        server.On<CS_WaittingCancel, SC_WaittingCancel>((client, _) =>
        {
            client.WaitsFor = null;
            return new SC_WaittingCancel();
        });
    }

    public static void Join(LoginClient client, ServerGroupInfo group)
    {
        var options = client.Servers.Options;
        client.WaitsFor = group;
        client.WaitEnd = client.Servers.Clock.UtcNow + options.QueueLength * options.QueuePace;
    }

    /// <summary>Lets clients enter their server group once their waiting time is over.</summary>
    public static void Step(LoginServer server)
    {
        foreach (var client in server.Clients)
        {
            if (client.WaitsFor is not { } group || client.WaitEnd > server.Servers.Clock.UtcNow)
                continue;
            client.WaitsFor = null;
            client.Send(ServerGroups.Enter(client, group));
        }
    }

    static SC_WaittingInfo DescribeQueue(LoginClient client, CS_WaittingInfo request)
    {
        if (client.WaitsFor is null)
            return new SC_WaittingInfo { result = eCommonResult.NotFoundWaittingInfo };
        // Rounds up: with a pace of 2 seconds and 5 seconds left, 2.5 becomes 3 ahead. An overdue
        // wait that Step has not yet ended gives 0, not a negative.
        var simulatedAhead = Math.Max(0, (int)Math.Ceiling((client.WaitEnd - client.Servers.Clock.UtcNow) / client.Servers.Options.QueuePace));
        // Includes the asking client, so the total exceeds simulatedAhead by at least one.
        var waiting = client.Server.Clients.Count(c => c.WaitsFor is not null);
        return new SC_WaittingInfo { remainUserCount = simulatedAhead, totalWaitUserCount = simulatedAhead + waiting };
    }
}
