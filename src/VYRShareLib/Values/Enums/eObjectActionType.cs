namespace VYRShareLib;

/// <summary>State of a field object, or an action on it.</summary>
[WireEnum(653)]
public enum eObjectActionType : byte
{
    None = 0,
    Deactive = 1,
    Active = 2,
    Complete = 3,
    Failed = 4,
    Open = 5,
    Close = 6,
    Exit = 7,
    Wait = 8,
    Select = 9,
    FountainGrade0 = 10,
    FountainGrade1 = 11,
    FountainGrade2 = 12,
    FountainGrade3 = 13,
    FountainGrade4 = 14,
    FountainGrade5 = 15,
    __MAX__ = 16,
}
