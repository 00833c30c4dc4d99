using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>A mail as it is kept. Sender, title and message are keys of texts, unless a player wrote them.</summary>
public sealed class Letter
{
    public int Id { get; set; }
    public eMailType Type { get; set; }
    public eMailSubType SubType { get; set; }
    public string? Sender { get; set; }
    public string? Title { get; set; }
    public string? Message { get; set; }
    public bool IsRead { get; set; }

    /// <summary>Both in the servers' local time.</summary>
    public DateTime Sent { get; set; }
    public DateTime Expires { get; set; }

    /// <summary>One piece, which may fill several stacks, or none.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    [JsonPropertyName("Pieces")]
    public List<Item> Attachments { get; set; } = [];
}
