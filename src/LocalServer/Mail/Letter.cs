using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>A mail as it is kept. Sender, title and text are those of its kind in the table of mail.</summary>
public sealed class Letter
{
    public int Id { get; set; }
    public eMailSubType SubType { get; set; }

    /// <summary>In the servers' local time.</summary>
    public DateTime Sent { get; set; }

    /// <summary>Pieces for <see cref="Goods.Give(Player, SC_ItemObtain.eObtainType, IEnumerable{Item})"/>; one may fill many stacks.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> Pieces { get; set; } = [];
}
