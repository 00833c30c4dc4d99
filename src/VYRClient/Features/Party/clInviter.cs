using VYRShareLib;

namespace VYRClient;

/// <summary>Someone who has invited the player.</summary>
public class clInviter(string? displayName, string? name, int level, DateTime arrivalTime, ePartyItemDistribution distRule)
{
    public readonly string? inviterDisplayName = displayName, inviterName = name;
    public readonly int level = level;
    public readonly DateTime limitTime = arrivalTime.AddSeconds(PartyManager.Instance.maxWaitTimeForInvite);
    public readonly ePartyItemDistribution distRule = distRule;
}
