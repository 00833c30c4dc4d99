using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordConverter<UserCharacterTicket>))]
    public UserCharacterTicket Tickets { get; set; } = new();

    /// <summary>Time spent and allowed today, in seconds, for each group of zones that the character has tried to enter or bought time for.</summary>
    [JsonConverter(typeof(RecordListConverter<TimeLimitZone>))]
    public List<TimeLimitZone> DungeonTimes { get; set; } = [];

    /// <summary>The zone of a battle or dungeon that the character has paid for but not entered yet; 0 if there is none.</summary>
    public int PaidZoneId { get; set; }

    /// <summary>Item id of the scroll that paid for <see cref="PaidZoneId"/>; 0 if tickets or raid points paid for it.</summary>
    public int PaidItemId { get; set; }

    /// <summary>Opening time of the colosseum at the character's last visit. The character cannot enter again before the next opening.</summary>
    public DateTime LastColosseum { get; set; }

    /// <summary>
    /// Ids of dungeon zones that were cleared while this character was disconnected or still loading the zone. They count for its quests when it returns.
    /// </summary>
    public List<int> WonWhileAway { get; set; } = [];

    /// <summary>Number of teleports to bosses today, by <see cref="BossStatusBoardData.costGroup"/>.</summary>
    public Dictionary<int, int> BossJourneys { get; set; } = [];
}
