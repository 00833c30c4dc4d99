using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>How far a castle's battle has come. The crown is not in it: its holder leaves when the servers stop, so it is back on the tower.</summary>
public sealed class SavedSiege : SavedBattle
{
    /// <summary>The life that each has lost.</summary>
    public int DoorDamage { get; set; }

    public int TowerDamage { get; set; }

    public bool IsDoorBroken { get; set; }

    /// <summary>By guild, which of the entered guilds it counts as friends.</summary>
    public Dictionary<long, Dictionary<long, bool>> Factions { get; set; } = [];

    /// <summary>By character.</summary>
    public Dictionary<long, Score> Scores { get; set; } = [];

    public sealed class Score
    {
        public long GuildId { get; set; }

        [JsonConverter(typeof(RecordConverter<SiegeWarfareBattleResult>))]
        public SiegeWarfareBattleResult Line { get; set; } = new();
    }
}
