namespace VYRShareLib;

/// <summary>Reason for a quest to fail, as a bit. Messages carry one at a time.</summary>
[WireEnum(713)]
public enum eQuestFailType : byte
{
    None = 0,
    Dead = 1,
    Disconnect = 2,
    Zone = 4,
    FieldLayer = 8,
    Area = 16,
    TargetDead = 32,
}
