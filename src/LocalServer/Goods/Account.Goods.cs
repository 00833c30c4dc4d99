using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class Account
{
    /// <summary>All its characters share it.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> Warehouse { get; set; } = [];

    /// <summary>No two stacks of an account ever have the same id, in whatever bag.</summary>
    public int LastItemId { get; set; }

    public int NewItemId() => ++LastItemId;
}
