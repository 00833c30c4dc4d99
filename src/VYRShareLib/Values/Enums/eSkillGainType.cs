namespace VYRShareLib;

/// <summary>What a skill is learnt with.</summary>
[WireEnum(724)]
public enum eSkillGainType
{
    None = 0,
    SP = 1,
    Item = 2,
    TransformStone = 3,
}
