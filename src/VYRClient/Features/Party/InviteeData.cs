namespace VYRClient;

/// <summary>A player who can be invited.</summary>
/// <param name="displayName">the name on the player's name card, if known. In a siege, this is not the player's name.</param>
public record struct InviteeData(string? displayName, string? nameInvite, long charGuId, int level, bool connect, int characterId);
