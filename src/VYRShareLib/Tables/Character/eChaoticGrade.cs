namespace VYRShareLib;

/// <summary>Grade of a player killer. Grade1 is the highest.</summary>
public enum eChaoticGrade
{
    none = 0,
    Common = 1,
    Grade3 = 2,
    Grade2 = 3,
    Grade1 = 4,
}
