using System.Text.Json.Serialization;
using VYRShareLib;
using JsonIgnore = System.Text.Json.Serialization.JsonIgnoreAttribute;

namespace LocalServer;

/// <summary>A manor's saved state. The guilds' applications are in <see cref="SavedGuild.Record"/>.</summary>
public sealed class SavedManor
{
    public int ServerGroupId { get; set; }
    public int Id { get; set; }

    /// <summary>Id of the guild that owns the manor; 0 without an owner.</summary>
    public long OwnerId { get; set; }

    public int TaxRate { get; set; }

    /// <summary>Collected tax that was not paid out yet.</summary>
    public long Gold { get; set; }

    [JsonConverter(typeof(RecordListConverter<ManorTaxDistribution>))]
    public List<ManorTaxDistribution> Shares { get; set; } = [];

    /// <summary>Start of the application phase to which the guilds' applications belong.</summary>
    [JsonPropertyName("Round")]
    public DateTime RoundStart { get; set; }

    /// <summary>Start time of the last battle event that was decided.</summary>
    public DateTime LastBattle { get; set; }

    /// <summary>Saved state of a battle that is not decided yet; otherwise null.</summary>
    [JsonPropertyName("Undecided")]
    public SavedManorBattle? UndecidedBattle { get; set; }

    /// <summary>The current battle, or null. Stays set after the battle is decided, until the event ends.</summary>
    [JsonIgnore] public ManorBattle? Battle { get; set; }

    [JsonIgnore] public ManorData Row => ServerTables.All.loaderZoneSetting.GetManorDataByManorId(Id)!;
}

[JsonSerializable(typeof(SavedManor))]
sealed partial class ManorJson : JsonSerializerContext;
