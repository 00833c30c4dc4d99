namespace VYRShareLib;

/// <summary>An emblem that guilds can choose.</summary>
[TableRecord]
public partial class GuildEmblemData
{
    [Index(0)] public virtual int guildEmblemID { get; set; }
    [Index(1)] public virtual eEmblemLayerType guildEmblem_Type { get; set; }
    [Index(2)] public virtual string? Img { get; set; }
    [Index(3)] public virtual int unlockLevel { get; set; } // of the guild
    [Index(4), TextKey] public virtual string? EmblemName { get; set; }
    [Index(5)] public virtual string? manorFrameName { get; set; } // the frame of guilds that own a manor
}
