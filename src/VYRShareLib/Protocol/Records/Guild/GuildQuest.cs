namespace VYRShareLib;

/// <summary>The guild's progress in one quest.</summary>
[WireRecord(51)]
public partial class GuildQuest
{
    [Wire(1)] public virtual int questId { get; set; }
    [Wire(2)] public virtual long progressCount { get; set; }
    [Wire(3)] public virtual int state { get; set; } // 0 running, 1 done, 2 rewarded, 12 waiting for its reward

    public virtual partial void Copy(GuildQuest origin);

    public virtual GuildQuest Clone()
    {
        var clone = new GuildQuest();
        clone.Copy(this);
        return clone;
    }
}
