using VYRShareLib;

namespace LocalServer;

/// <summary>A rare result, to be announced to the player's server group.</summary>
/// <param name="Payload">ids that the client reads according to <paramref name="Kind"/>; never empty</param>
sealed record RareFind(eChatSubType Kind, string Payload, TargetItem? Item = null);
