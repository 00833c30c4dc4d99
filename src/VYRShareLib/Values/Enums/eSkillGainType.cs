namespace VYRShareLib;

/// <summary>Kind of cost for learning a skill.</summary>
[WireEnum(724)]
public enum eSkillGainType
{
    None = 0,
    SP = 1,
    Item = 2,
    TransformStone = 3,
}
