namespace VYRShareLib;

/// <summary>Progress of a collection.</summary>
[WireEnum(657)]
public enum eCollectionState
{
    Close = 0,
    Proceeding = 1,
    Complete = 2,
    GetRewardComplete = 3,
}
