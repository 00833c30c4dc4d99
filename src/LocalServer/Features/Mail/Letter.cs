using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>A saved mail. Sender and title are text keys.</summary>
public sealed class Letter
{
    public int Id { get; set; }
    public eMailType Type { get; set; }
    public eMailSubType SubType { get; set; }
    public string? Sender { get; set; }
    public string? Title { get; set; }

    /// <summary>A text key, optionally followed by values for the text: <c>key|value|value</c>.</summary>
    public string? Message { get; set; }
    public bool IsRead { get; set; }

    /// <summary>When the mail was sent. This and <see cref="Expires"/> are in the servers' local time.</summary>
    public DateTime Sent { get; set; }
    public DateTime Expires { get; set; }

    /// <summary>At most one item. Its count may be larger than a stack.</summary>
    [JsonConverter(typeof(RecordListConverter<Item>))]
    [JsonPropertyName("Pieces")]
    public List<Item> Attachments { get; set; } = [];
}
