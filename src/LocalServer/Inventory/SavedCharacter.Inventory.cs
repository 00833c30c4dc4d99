using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>What went at deaths by other players. Each can be bought back until its expireDate.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> LostItems { get; set; } = [];

    /// <summary>What enchanting has destroyed and the restore event may give back.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> BrokenItems { get; set; } = [];

    /// <summary>How many were given back in the run of that event which began then.</summary>
    public int Restores { get; set; }
    public DateTime RestoresSince { get; set; }

    [JsonConverter(typeof(RecordListConverter<QuickSlot>))]
    public List<QuickSlot> QuickSlots { get; set; } = [];

    /// <summary>When each group of items, or each item without a group, may be used again, in the servers' seconds.</summary>
    internal Dictionary<(short Group, int ItemId), double> ItemCooldowns { get; } = [];

    public bool IsInQuickSlot(Item stack) => QuickSlots.Exists(slot => slot.mId == stack.mId);
}
