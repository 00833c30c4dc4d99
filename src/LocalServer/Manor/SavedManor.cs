using System.Text.Json.Serialization;
using VYRShareLib;
using JsonIgnore = System.Text.Json.Serialization.JsonIgnoreAttribute;

namespace LocalServer;

/// <summary>What the servers keep of a manor. Who has applied for it, and delivered how much, stands in the guilds' records.</summary>
public sealed class SavedManor
{
    public int ServerGroupId { get; set; }
    public int Id { get; set; }

    /// <summary>The guild that owns it, 0 for none.</summary>
    public long OwnerId { get; set; }

    public int TaxRate { get; set; }

    /// <summary>Collected and not yet paid out.</summary>
    public long Gold { get; set; }

    [JsonConverter(typeof(RecordListConverter<ManorTaxDistribution>))]
    public List<ManorTaxDistribution> Shares { get; set; } = [];

    /// <summary>The start of the period that the applications belong to.</summary>
    public DateTime Round { get; set; }

    /// <summary>The start of the last event whose battle was decided.</summary>
    public DateTime LastBattle { get; set; }

    /// <summary>From the opening of the gates until the battle is decided.</summary>
    public SavedManorBattle? Undecided { get; set; }

    /// <summary>From the opening of the gates until all are put out.</summary>
    [JsonIgnore] public ManorBattle? Battle { get; set; }

    [JsonIgnore] public ManorData Row => ServerTables.All.loaderZoneSetting.GetManorDataByManorId(Id)!;
}

[JsonSerializable(typeof(SavedManor))]
sealed partial class ManorJson : JsonSerializerContext;
