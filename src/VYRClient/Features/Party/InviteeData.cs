namespace VYRClient;

/// <summary>Someone who can be invited.</summary>
/// <param name="displayName">What stands over the head, where it is known: in a siege that is not the name.</param>
public record struct InviteeData(string? displayName, string? nameInvite, long charGuId, int level, bool connect, int characterId);
