namespace VYRClient;

/// <summary>Someone whom the player has invited.</summary>
public class clInvitee(string? displayName, string? name, int level, DateTime registerTime, int rena, int characterId)
{
    public readonly string? inviteeDisplayName = displayName, inviteeName = name;
    public readonly int level = level, rena = rena, characterId = characterId;
    public readonly DateTime limitTime = registerTime.AddSeconds(PartyManager.Instance.maxWaitTimeForInvite);

    /// <summary>0 for someone out of sight.</summary>
    public readonly long charGuId = PartyManager.InSight(name) is { } seen ? seen.GetCharacterAi().charGuId : 0;
}
