using Engine;

namespace VYRClient;

public partial class GameManager
{
    /// <summary>The screen has a tablet's shape, for which some interfaces have templates of their own.</summary>
    public static bool IsTabletPCResolution => Screen.Aspect is >= 1.3f and <= 1.44f;

    /// <summary>The current language's own font; none where the usual ones have its letters.</summary>
    public static Font? CurFont { get; set; }
}
