namespace VYRClient;

/// <summary>A sent invitation, with data of the invited player.</summary>
/// <param name="rena">level of the Lena blessing; 0 for none</param>
public class clInvitee(string? displayName, string? name, int level, DateTime registerTime, int rena, int characterId)
{
    public readonly string? inviteeDisplayName = displayName, inviteeName = name;
    public readonly int level = level, rena = rena, characterId = characterId;
    public readonly DateTime limitTime = registerTime.AddSeconds(PartyManager.Instance.maxWaitTimeForInvite);

    /// <summary>Character id, or 0 if the invited player was not in view.</summary>
    public readonly long charGuId = PartyManager.InSight(name) is { } seen ? seen.GetCharacterAi().charGuId : 0;
}
