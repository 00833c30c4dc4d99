using VYRShareLib;

namespace VYRClient;

/// <summary>Someone who has invited the player.</summary>
public class clInviter(string? displayName, string? name, int level, DateTime arrivalTime, ePartyItemDistribution distRule)
{
    public readonly string? inviterDisplayName = displayName, inviterName = name;
    public readonly int level = level;
    public readonly DateTime limitTime = arrivalTime.AddSeconds(PartyManager.Instance.maxWaitTimeForInvite);
    public readonly ePartyItemDistribution distRule = distRule;

    /// <summary>The player has said yes, and waits for the server's word.</summary>
    public bool IsAccepted { get; set; }

    /// <summary>He has said yes or no. When the time runs out he has not.</summary>
    public bool IsAnswered { get; set; }
}
