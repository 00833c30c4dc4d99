namespace VYRClient;

/// <summary>A player who can be invited.</summary>
/// <param name="displayName">name on the name card if known, which in a siege is not the player's name</param>
public record struct InviteeData(string? displayName, string? nameInvite, long charGuId, int level, bool connect, int characterId);
