namespace VYRShareLib;

/// <summary>Result of a battle command.</summary>
[WireEnum(674)]
public enum eActionResult : byte
{
    Success = 0,
    SkillFail = 1,
    AttackFail = 2,
}
