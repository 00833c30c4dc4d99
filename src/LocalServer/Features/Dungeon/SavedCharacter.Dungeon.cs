using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordConverter<UserCharacterTicket>))]
    public UserCharacterTicket Tickets { get; set; } = new();

    /// <summary>Seconds spent and allowed today, by group of zones. Unvisited groups may be missing.</summary>
    [JsonConverter(typeof(RecordListConverter<TimeLimitZone>))]
    public List<TimeLimitZone> DungeonTimes { get; set; } = [];

    /// <summary>Id of a zone that is paid for but not entered yet, or 0.</summary>
    public int PaidZoneId { get; set; }

    /// <summary>Item id of the scroll that paid for <see cref="PaidZoneId"/>, or 0.</summary>
    public int PaidItemId { get; set; }

    /// <summary>Opening time of the colosseum at the character's last visit.</summary>
    public DateTime LastColosseum { get; set; }

    /// <summary>Zone ids of dungeon victories that the character missed. They count for its quests when it returns.</summary>
    public List<int> WonWhileAway { get; set; } = [];

    /// <summary>Number of teleports to bosses today, by <see cref="BossStatusBoardData.costGroup"/>.</summary>
    public Dictionary<int, int> BossJourneys { get; set; } = [];
}
