namespace VYRShareLib;

/// <summary>The character's activity score, and the highest rank whose reward it took.</summary>
[WireRecord(4)]
public partial class AchievementActivity
{
    [Wire(1)] public virtual int score { get; set; }
    [Wire(2)] public virtual int getReward { get; set; } // ranks are taken in order
}
