namespace VYRShareLib;

/// <summary>A guild as lists and search results show it.</summary>
[WireRecord(45)]
public partial class GuildSimple
{
    [Wire(1)] public virtual long id { get; set; }
    [Wire(2)] public virtual string? name { get; set; }
    [Wire(3)] public virtual string? masterName { get; set; }
    [Wire(4)] public virtual int memberCount { get; set; }
    [Wire(5)] public virtual int level { get; set; }
    [Wire(6)] public virtual byte joinAcceptType { get; set; } // 1 accepts every application
    [Wire(7)] public virtual long emblemId { get; set; }
    [Wire(8)] public virtual long contributePoint { get; set; }
    [Wire(9)] public virtual long masterCharGuId { get; set; }
    [Wire(10)] public virtual string? introduce { get; set; }

    /// <summary>Copies the values that both records have, and looks up the row of the guild's level.</summary>
    public virtual void CopyToGuild(Guild guild)
    {
        guild.id = id;
        guild.name = name;
        guild.masterName = masterName;
        guild.masterCharGuId = masterCharGuId;
        guild.memberCount = memberCount;
        guild.level = level;
        guild.joinAcceptType = joinAcceptType;
        guild.emblemId = emblemId;
        guild.contributePoint = contributePoint;
        guild.introduce = introduce;
        guild.levelData = DataManager.Instance.GetGuildLevelData(level);
    }
}
