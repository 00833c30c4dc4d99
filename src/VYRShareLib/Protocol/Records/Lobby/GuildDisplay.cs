namespace VYRShareLib;

/// <summary>Guild of a character in the lobby.</summary>
[WireRecord(50)]
public partial class GuildDisplay
{
    [Wire(1)] public virtual long charGuid { get; set; }
    [Wire(2)] public virtual string? guildName { get; set; }
}
