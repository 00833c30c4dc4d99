namespace VYRClient;

/// <summary>The operators that a build can be made for: companies that run the game's servers.</summary>
[Flags]
public enum eServiceType : byte
{
    QuillMark3 = 1,
    Daxor = 2,
    Orchavel = 4,
}
