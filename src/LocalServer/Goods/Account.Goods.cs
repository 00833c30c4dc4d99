using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The warehouse's items, which all characters of the account share.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> Warehouse { get; set; } = [];

    /// <summary>Items of the warehouse that have no row in the item table. See <see cref="LocalServer.UnknownItems"/>.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> UnknownItems { get; set; } = [];

    /// <summary>The last id given to a stack. Ids are unique in all bags of the account.</summary>
    public int LastItemId { get; set; }

    public int NewItemId() => ++LastItemId;
}
