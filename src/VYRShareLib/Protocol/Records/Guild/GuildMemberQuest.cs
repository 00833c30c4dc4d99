namespace VYRShareLib;

/// <summary>Whether a member took its reward for a guild quest.</summary>
[WireRecord(52)]
public partial class GuildMemberQuest
{
    [Wire(2)] public virtual long charGuId { get; set; }
    [Wire(3)] public virtual int questId { get; set; }
    [Wire(4)] public virtual int state { get; set; } // 2 is taken

    public virtual partial void Copy(GuildMemberQuest origin);

    public virtual GuildMemberQuest Clone()
    {
        var clone = new GuildMemberQuest();
        clone.Copy(this);
        return clone;
    }
}
