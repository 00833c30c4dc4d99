using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Items and experience lost at deaths. Each can be bought back until its <c>expireDate</c>.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> LostItems { get; set; } = [];

    /// <summary>Items that broke during enchanting and can be restored during the restore event.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> BrokenItems { get; set; } = [];

    /// <summary>Items that have no row in the item table. See <see cref="LocalServer.UnknownItems"/>.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> UnknownItems { get; set; } = [];

    /// <summary>Number of broken items that the character restored during the event that began at <see cref="RestoresSince"/>.</summary>
    public int Restores { get; set; }
    public DateTime RestoresSince { get; set; }

    [JsonConverter(typeof(RecordListConverter<QuickSlot>))]
    public List<QuickSlot> QuickSlots { get; set; } = [];

    /// <summary>Server time in seconds at which cooldowns end. Boxes use <see cref="Item.expireDate"/> instead.</summary>
    internal Dictionary<(short Group, int ItemId), double> ItemCooldowns { get; } = [];

    public bool IsInQuickSlot(Item stack) => QuickSlots.Exists(slot => slot.mId == stack.mId);
}
