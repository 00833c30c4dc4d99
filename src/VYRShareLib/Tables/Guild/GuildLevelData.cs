namespace VYRShareLib;

[TableRecord]
public partial class GuildLevelData
{
    [Index(0)] public virtual int guildLevel { get; set; }
    [Index(1)] public virtual long contribute { get; set; } // points needed from the level below
    [Index(2)] public virtual long accumContribute { get; set; } // points needed in total
    [Index(3)] public virtual int maxGuildMemberNum { get; set; }
    [Index(4), RefersTo("StatusEffect.id")] public virtual int guildSkill { get; set; } // status effect on all members
    [Index(5), RefersTo("ZoneSettingData.zoneId")] public virtual int raidZondId { get; set; } // the raid that opens with this level
    [Index(6)] public virtual string? guildContentsDesc { get; set; }
}
