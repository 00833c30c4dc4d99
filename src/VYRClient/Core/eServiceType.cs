namespace VYRClient;

/// <summary>The operators that a build can be made for.</summary>
[Flags]
public enum eServiceType : byte
{
    QuillMark3 = 1,
    Daxor = 2,
    Orchavel = 4,
}
