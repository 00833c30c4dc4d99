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

    /// <summary>Id of the zone that the character has paid for but not entered yet; 0 if there is none.</summary>
    public int PaidZoneId { get; set; }

    /// <summary>Item id of the scroll that paid for <see cref="PaidZoneId"/>; 0 if tickets or raid points paid for it.</summary>
    public int PaidItemId { get; set; }

    /// <summary>Opening time of the colosseum at the character's last visit. The character cannot enter again before the next opening.</summary>
    public DateTime LastColosseum { get; set; }

    /// <summary>Zone ids of dungeon victories that the character missed. They count for its quests when it returns.</summary>
    public List<int> WonWhileAway { get; set; } = [];

    /// <summary>Number of teleports to bosses today, by <see cref="BossStatusBoardData.costGroup"/>.</summary>
    public Dictionary<int, int> BossJourneys { get; set; } = [];
}
