namespace VYRShareLib;

/// <summary>A mail that the game itself sends.</summary>
[TableRecord]
public class MailSystemData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual eMailType type { get; set; }
    [Index(2)] public virtual eMailSubType subType { get; set; }
    [Index(3), TextKey] public virtual string? senderName { get; set; }
    [Index(4), TextKey] public virtual string? title { get; set; }
    [Index(5), TextKey] public virtual string? content { get; set; }
    [Index(6)] public virtual int expireTime { get; set; } // hours

    /// <summary>The minutes of <see cref="expireTime"/>. Set only on servers, once the tables are linked.</summary>
    [JsonIgnore] public int expireTimeMin { get; set; }
}
