namespace VYRShareLib;

/// <summary>How often a step of an event runs.</summary>
public enum eEvnetCallType
{
    Once = 0,
    Repeat = 1,
    Count = 2,
    Timer = 3,
}
