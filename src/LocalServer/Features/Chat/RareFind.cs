using VYRShareLib;

namespace LocalServer;

/// <summary>A rare item or pet, announced after the player's client has shown it.</summary>
/// <param name="Payload">ids that the client reads according to <paramref name="Kind"/>; never empty</param>
sealed record RareFind(eChatSubType Kind, string Payload, TargetItem? Item = null);
