using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordConverter<UserCharacterTicket>))]
    public UserCharacterTicket Tickets { get; set; } = new();

    /// <summary>Today's seconds in the groups of zones that it has asked for or visited.</summary>
    [JsonConverter(typeof(RecordListConverter<TimeLimitZone>))]
    public List<TimeLimitZone> DungeonTimes { get; set; } = [];

    /// <summary>The battle or dungeon for which it has paid and where it has not stood yet; 0 for none.</summary>
    public int PaidZoneId { get; set; }

    /// <summary>The scroll that was spent for it; 0 where it was tickets.</summary>
    public int PaidItemId { get; set; }

    /// <summary>When the opening of the colosseum began at which it last entered.</summary>
    public DateTime LastColosseum { get; set; }

    /// <summary>The zones that its party or guild has won while its player was cut off. They are counted as soon as his client can be told of it.</summary>
    public List<int> WonWhileAway { get; set; } = [];

    /// <summary>Today's journeys to bosses, by group of prices.</summary>
    public Dictionary<int, int> BossJourneys { get; set; } = [];
}
