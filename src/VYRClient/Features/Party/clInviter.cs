/*
 * Keeps what the invitation card shows, plus a deadline fixed at construction: arrival time plus
 * PartyManager's waiting time. With 30 seconds to wait, arrival at 12:00:00 gives 12:00:30.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A received invitation, with data of the inviting player.</summary>
public class clInviter(string? displayName, string? name, int level, DateTime arrivalTime, ePartyItemDistribution distRule)
{
    public readonly string? inviterDisplayName = displayName, inviterName = name;
    public readonly int level = level;
    public readonly DateTime limitTime = arrivalTime.AddSeconds(PartyManager.Instance.maxWaitTimeForInvite);
    public readonly ePartyItemDistribution distRule = distRule;
}
