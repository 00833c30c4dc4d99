namespace VYRShareLib;

/// <summary>The character's new level, with the points and skills that it gained.</summary>
[Message(3066, 299)]
public partial class SC_LevelUp : IPacket
{
    [Wire(1)] public int level;
    [Wire(2)] public int gainSP;
    [Wire(3)] public int totalSP;
    [Wire(4)] public int gainGP;
    [Wire(5)] public List<SkillLevelUp> levelUpSkill = [];
}
