namespace VYRShareLib;

/// <summary>The message that tells the player about a result code.</summary>
[TableRecord]
public class MsgTable
{
    /// <summary>The result code, a value of eCommonResult.</summary>
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual string? packetKey { get; set; }

    /// <summary>1 a toast, 2 a popup; anything else shows nothing.</summary>
    [Index(2)] public virtual short msgType { get; set; }

    /// <summary>The text's localization key. Without one nothing is shown.</summary>
    [Index(3), TextKey] public virtual string? LocalKey { get; set; }
}
