using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Stored state of a castle's battle, without the crown's holder.</summary>
public sealed class SavedSiege : SavedBattle
{
    /// <summary>HP that the door has lost.</summary>
    public int DoorDamage { get; set; }

    /// <summary>HP that the tower has lost.</summary>
    public int TowerDamage { get; set; }

    public bool IsDoorBroken { get; set; }

    /// <summary>For each guild, whether it treats another guild as a friend. Both keys are guild ids.</summary>
    public Dictionary<long, Dictionary<long, bool>> Factions { get; set; } = [];

    /// <summary>Results by character id.</summary>
    public Dictionary<long, Score> Scores { get; set; } = [];

    public sealed class Score
    {
        public long GuildId { get; set; }

        [JsonConverter(typeof(RecordConverter<SiegeWarfareBattleResult>))]
        public SiegeWarfareBattleResult Line { get; set; } = new();
    }
}
