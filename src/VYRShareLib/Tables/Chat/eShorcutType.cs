namespace VYRShareLib;

/// <summary>The kinds of shortcuts beside the chat.</summary>
public enum eShorcutType
{
    Social = 0,
    Emoji = 1,
    Macro = 2,
    __MAX__ = 3,
}
