using VYRShareLib;

namespace VYRClient;

/// <summary>A member, or someone who waits, as a card shows it.</summary>
/// <param name="type">1 in the list of members, 3 in the waiting list.</param>
public record struct stUIGuildMemeber(string? portrait, string? name, long charGuId, int level, int characterId, long weekContribute, long accumContribute, int guildId,
    eGuildMemberPosition position, string? location, int zoneId, string? date, string? lastlogout, bool connected, int type, DateTime lastAttendDate);
