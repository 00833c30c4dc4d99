namespace VYRShareLib;

/// <summary>How feared a killer of players is; Grade1 most.</summary>
public enum eChaoticGrade
{
    none = 0,
    Common = 1,
    Grade3 = 2,
    Grade2 = 3,
    Grade1 = 4,
}
