namespace VYRShareLib;

/// <summary>Step that follows a line of an NPC.</summary>
public enum eNPCTalkResultType
{
    None = 0,
    Talk_Complete = 1,
    Talk_Asking = 2,
    Quest_Asking = 3,
}
