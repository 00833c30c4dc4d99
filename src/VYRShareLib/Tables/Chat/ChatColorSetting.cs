namespace VYRShareLib;

[TableRecord]
public class ChatColorSetting
{
    [Index(0)] public virtual short id { get; set; } // an eChatType, 0 for game masters
    [Index(1)] public virtual string? hexColor { get; set; } // such as ffffff
}
