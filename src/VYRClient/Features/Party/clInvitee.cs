namespace VYRClient;

/// <summary>Someone whom the player has invited.</summary>
public class clInvitee
{
    public string? inviteeName;
    public long charGuId;
}
