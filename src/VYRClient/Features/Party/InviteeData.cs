namespace VYRClient;

/// <summary>A candidate for an invitation to the party.</summary>
/// <param name="displayName">name shown above the character; empty for friends and guild members</param>
public record struct InviteeData(string? displayName, string? nameInvite, long charGuId, int level, bool connect, int characterId);
